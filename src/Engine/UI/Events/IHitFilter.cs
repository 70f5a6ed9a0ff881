using System.Numerics;
using Engine.Rendering;

namespace Engine.UI;

/// <summary>
/// Lets a component say where its object, and all below it, can be hit. A graphic that implements it has a form of its own;
/// a mask with a hole lets through what happens in the hole.
/// </summary>
public interface IHitFilter
{
    /// <param name="camera">The camera that sees the canvas; null for a canvas above everything.</param>
    bool IsHit(Vector2 screenPoint, Camera? camera);
}
