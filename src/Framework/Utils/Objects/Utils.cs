using System.Globalization;

namespace GameFramework;

/// <summary>Small helpers for scene objects, numbers and texts.</summary>
public static class Utils
{
    /// <summary>The part of a name after its last underscore.</summary>
    public static string Uid(string text) => text[(text.LastIndexOf('_') + 1)..];

    /// <summary>From <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public static int Random(int min, int max) => RandomHelper.Generator.Next(min, max);

    public static float Random(float min, float max) => min + (max - min) * RandomHelper.Generator.NextSingle();

    /// <summary>As <see cref="Random(int, int)"/>, but none of the excluded ones; at least one number must be left.</summary>
    public static int RandomId(int min, int max, List<int>? excluded)
    {
        int id;
        do id = Random(min, max);
        while (excluded?.Contains(id) == true);
        return id;
    }

    /// <summary>The object of that name beside this one.</summary>
    public static SceneObject? Peer(SceneObject thing, string name) => Peer(thing.Transform, name)?.Object;

    /// <inheritdoc cref="Peer(SceneObject, string)"/>
    public static Transform? Peer(Transform transform, string name) => transform.Parent?.Find(name);

    /// <summary>What hangs under the object by a name or path.</summary>
    public static Transform? Child(Transform transform, string name) => transform.Find(name);

    /// <summary>Whether the first finger is on something of the user interface.</summary>
    public static bool IsClickOnUI() =>
        Host.Input.Touches is [{ Position: var at }, ..] && ClickIsOverUI.Instance.IsPointerOverUIObject(at.X, at.Y);

    /// <summary>Makes an empty object under another one, as a UI object under a UI object.</summary>
    public static SceneObject NewSceneObject(SceneObject? parent, string? name)
    {
        var made = new SceneObject(name ?? "", layout: parent?.Transform is LayoutRect);
        SetParent(parent, made, true);
        return made;
    }

    /// <summary>Hangs an object under another one; it keeps its local values.</summary>
    /// <param name="reset">Whether it goes to the parent's place and layer, in its own size.</param>
    public static void SetParent(SceneObject? parent, SceneObject? child, bool reset)
    {
        if (!parent.Exists() || !child.Exists()) return;
        child.Transform.SetParent(parent.Transform, keepWorldPose: false);
        if (!reset) return;
        Transform at = child.Transform;
        (at.LocalPosition, at.LocalRotation, at.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        child.Layer = parent.Layer;
    }

    public static SceneObject AddChildByGUI(SceneObject? parent, SceneObject template)
    {
        SceneObject copy = template.Clone();
        SetParent(parent, copy, true);
        return copy;
    }

    /// <summary>Destroys everything below.</summary>
    public static void ClearChild(Transform? transform)
    {
        for (int i = transform?.Children.Count ?? 0; i > 0; i--) transform!.Children[i - 1].Object.Destroy();
    }

    /// <summary>The nearest component of a type on the object or above it.</summary>
    public static T? FindInParents<T>(SceneObject? thing) where T : class => thing.OrNull()?.GetAbove<T>();

    public static void LogForMat(string format, params string[] args) => CLog.DefaultLog(string.Format(format, args));

    public static long Long(object value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    public static int Int(object value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);

    /// <summary>The number with two decimals.</summary>
    public static float Float(object value) => (float)Math.Round((double)Convert.ToSingle(value, CultureInfo.InvariantCulture), 2);

    /// <summary>Called with everything that was loaded, for builds whose materials must be bound anew. Ours need not.</summary>
    public static void ResetShader(Thing? loaded) { }
}
