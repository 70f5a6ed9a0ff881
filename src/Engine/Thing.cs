using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Whatever can be destroyed: scene objects, their components, and assets. Ask <see cref="Things.Exists"/> before
/// using one that somebody else may have destroyed.
/// </summary>
public abstract class Thing
{
    public virtual string Name { get; set; } = "";

    /// <summary>True from the moment of <see cref="Destroy"/> on, although the thing itself is taken down at the end of the frame.</summary>
    public bool IsDestroyed { get; protected internal set; }

    /// <summary>How many bytes its content takes, where that is more than a few.</summary>
    public virtual long MemorySize => 0;

    public virtual void Destroy() => IsDestroyed = true;

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class Things
{
    /// <summary>The one way to ask whether a thing is there: false for null and for what was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Thing? thing) => thing is { IsDestroyed: false };

    /// <summary>The thing, or null when it was destroyed: for chains such as <c>ball.OrNull()?.Transform</c>.</summary>
    public static T? OrNull<T>(this T? thing) where T : Thing => thing.Exists() ? thing : null;
}
