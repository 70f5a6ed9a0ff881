using Engine.Rendering;

namespace NewVelk;

/// <summary>A line of the aim. Its ends keep clear of the balls between which it is drawn.</summary>
/// <param name="startGap">From the given start to where it is seen.</param>
public sealed class Line(LineRenderer renderer, float startGap = 0, float endGap = 0)
{
    private Vector3 start, end;

    /// <summary>That of the balls at its ends.</summary>
    public float Radius { get; set; }

    public float Length => Vector3.Distance(start, end);

    public void SetPos(Vector3 from, Vector3 to)
    {
        (start, end) = (from, to);
        Vector3 way = to - from;
        float length = way.Length(), first = Radius + startGap, last = Radius + endGap;
        if (length <= first + last) renderer.SetPoints();
        else renderer.SetPoints(from + way * (first / length), to - way * (last / length));
    }

    /// <summary>Its first or second end.</summary>
    public Vector3 GetPos(int index) => index == 0 ? start : end;

    public void SetColor(Color color) => renderer.Color = color;

    /// <summary>Switches its object, with all that hangs on it.</summary>
    public void SetActive(bool value) => renderer.Object.Active = value;

    /// <summary>Switches only the line.</summary>
    public void SetEnabled(bool value) => renderer.Enabled = value;

    public bool IsActive => renderer.Object.Active;

    public Transform GetInstance() => renderer.Transform;
}
