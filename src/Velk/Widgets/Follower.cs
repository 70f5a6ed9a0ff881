namespace UlmFramework.UI;

/// <summary>Stands where another thing is, wherever that goes when the window changes its shape.</summary>
public sealed class Follower : Behaviour
{
    /// <summary>From the anchor.</summary>
    public Func<Vector2>? Place
    {
        get;
        set
        {
            field = value;
            OnLateFrame();
        }
    }

    protected override void OnLateFrame()
    {
        if (Place != null) Layout.AnchoredPosition = Place();
    }
}
