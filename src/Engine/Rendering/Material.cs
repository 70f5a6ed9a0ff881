using System.Numerics;

namespace Engine.Rendering;

public enum Blend { Alpha, Additive, Multiply, Opaque }

/// <summary>How a surface is drawn: the name of a shader that the window knows, and named values for it.</summary>
public sealed class Material(string shader) : Thing
{
    private readonly Dictionary<string, Vector4> values = [];

    /// <summary>The plain look: texture times colour.</summary>
    public static Material Plain { get; } = new(Shaders.Plain) { Name = Shaders.Plain };

    public string Shader { get; } = shader;

    public Blend Blend { get; set; }

    /// <summary>Multiplied into the colour of every renderer that uses it.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Takes the place of the drawn thing's own texture.</summary>
    public Texture? Texture { get; set; }

    /// <summary>Rises with every changed value.</summary>
    public int Version { get; private set; }

    public IReadOnlyDictionary<string, Vector4> Values => values;

    public Vector4 Get(string name) => values.GetValueOrDefault(name);

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(string name, Vector4 value)
    {
        if (values.TryGetValue(name, out Vector4 old) && old == value) return;
        values[name] = value;
        Version++;
    }

    /// <summary>An own copy whose values can change without changing others'.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name, Blend = Blend, Color = Color, Texture = Texture };
        foreach ((string name, Vector4 value) in values) copy.values[name] = value;
        return copy;
    }
}
