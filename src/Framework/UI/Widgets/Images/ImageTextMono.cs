namespace NewVelk;

/// <summary>Notes which picture an image shows; it does nothing itself.</summary>
public sealed class ImageTextMono : Behaviour
{
    public string imageID = "";
    public bool setNativeSize;
}
