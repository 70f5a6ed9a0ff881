using System.Numerics;
using Engine.Rendering;
using Engine.UI;

namespace Engine.Animation;

/// <summary>An object as clips see it. Places count from where it would stand without them, wherever code moves it meanwhile.</summary>
internal sealed class ClipTarget(SceneObject target)
{
    private Vector3 offset;

    public SceneObject Object => target;

    public Sprite? Sprite
    {
        set
        {
            if (target.Get<Image>() is { } image) image.Sprite = value;
            else if (target.Get<SpriteRenderer>() is { } renderer) renderer.Sprite = value;
        }
    }

    public float this[ClipValue what]
    {
        get => what switch
        {
            ClipValue.X or ClipValue.Y or ClipValue.Z => offset[(int)what],
            ClipValue.Turn => Angles.Between(0, target.Transform.LocalAngles.Z),
            ClipValue.Scale or ClipValue.Wide => target.Transform.LocalScale.X,
            ClipValue.Tall => target.Transform.LocalScale.Y,
            ClipValue.Alpha => Opacity.Get(target),
            ClipValue.Red => Color.R,
            ClipValue.Green => Color.G,
            ClipValue.Blue => Color.B,
            ClipValue.Fill => target.Get<Image>()?.Fill ?? 1,
            _ => target.Active ? 1 : 0,
        };
        set
        {
            Transform transform = target.Transform;
            switch (what)
            {
                case ClipValue.X or ClipValue.Y or ClipValue.Z:
                    Vector3 way = offset.WithElement((int)what, value) - offset;
                    transform.LocalPosition += way;
                    offset += way;
                    break;
                case ClipValue.Turn: transform.LocalAngles = transform.LocalAngles with { Z = value }; break;
                case ClipValue.Scale: transform.LocalScale = new(value); break;
                case ClipValue.Wide: transform.LocalScale = transform.LocalScale with { X = value }; break;
                case ClipValue.Tall: transform.LocalScale = transform.LocalScale with { Y = value }; break;
                case ClipValue.Alpha: Opacity.Set(target, Math.Clamp(value, 0, 1)); break;
                case ClipValue.Red: Color = Color with { R = value }; break;
                case ClipValue.Green: Color = Color with { G = value }; break;
                case ClipValue.Blue: Color = Color with { B = value }; break;
                case ClipValue.Fill when target.Get<Image>() is { } image: image.Fill = value; break;
                case ClipValue.Active: target.Active = value > 0; break;
            }
        }
    }

    private Color Color
    {
        get => target.Get<Graphic>()?.Color ?? target.Get<SurfaceRenderer>()?.Color ?? Color.White;
        set
        {
            if (target.Get<Graphic>() is { } graphic) graphic.Color = value;
            else if (target.Get<SurfaceRenderer>() is { } renderer) renderer.Color = value;
        }
    }
}
