using Engine.UI;

namespace GameFramework;

/// <summary>An image that is seen only outside the mask around it: it leaves a hole of the mask's form.</summary>
public sealed class ReverseMark : Image
{
    public ReverseMark() => MaskUse = MaskUse.Outside;
}
