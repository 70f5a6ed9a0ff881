using Engine.Rendering;
using Engine.UI;

namespace GameFramework;

/// <summary>An invisible area that takes touches.</summary>
public class EmptyImage : Image
{
    protected override void BuildMesh(Mesh mesh) { }
}
