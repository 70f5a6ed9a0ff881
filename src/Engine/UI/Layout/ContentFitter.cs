namespace Engine.UI;

/// <summary>Gives a rectangle the size that its text, picture or layout group wants.</summary>
public sealed class ContentFitter : Behaviour
{
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }
}
