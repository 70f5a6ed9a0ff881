namespace Engine.UI;

/// <summary>Tells the layout group above how much room its object wants; a negative number leaves it to the object's other components.</summary>
public sealed class LayoutElement : Behaviour
{
    public float MinWidth { get; set; } = -1;
    public float MinHeight { get; set; } = -1;
    public float PreferredWidth { get; set; } = -1;
    public float PreferredHeight { get; set; } = -1;

    /// <summary>Its share of the room that is left over.</summary>
    public float FlexibleWidth { get; set; } = -1;
    public float FlexibleHeight { get; set; } = -1;

    /// <summary>Leaves the object where it is.</summary>
    public bool IsIgnored { get; set; }
}
