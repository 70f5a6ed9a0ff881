namespace Engine.UI;

/// <summary>For behaviours that follow the size of their rectangle.</summary>
public interface IResized
{
    /// <summary>Before the first drawing, and before each one at which the rectangle has another size than at the last.</summary>
    void OnResized();
}
