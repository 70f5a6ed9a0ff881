using Engine.Rendering;

namespace Engine.UI;

/// <summary>Changes the mesh of the graphic on the same object whenever that was built, in the order of the components.</summary>
public interface IMeshEffect
{
    void ModifyMesh(Mesh mesh);
}

/// <summary>A mesh effect that can be switched off.</summary>
public abstract class MeshEffect : Behaviour, IMeshEffect
{
    public Graphic? Graphic => Get<Graphic>();

    public abstract void ModifyMesh(Mesh mesh);

    protected override void OnEnable() => Graphic?.MarkDirty();

    protected override void OnDisable() => Graphic?.MarkDirty();
}
