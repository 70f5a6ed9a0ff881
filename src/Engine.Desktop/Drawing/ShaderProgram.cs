using System.Numerics;
using Engine.Rendering;
using Silk.NET.OpenGL;

namespace Engine.Desktop.Drawing;

/// <summary>A surface of the Shaders folder, ready to draw with.</summary>
internal sealed class ShaderProgram : IDisposable
{
    private readonly GL gl;
    private readonly uint id;
    private readonly int toClip, factor, screen;
    private readonly List<(string Name, int Place)> values = [];
    private Material? shown;
    private int? shownVersion;

    private ShaderProgram(GL gl, string name, string surface)
    {
        this.gl = gl;
        id = gl.CreateProgram();
        Attach(ShaderType.VertexShader, Source("_Vertex")!);
        Attach(ShaderType.FragmentShader, Source("_Surface") + surface);
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0) throw Refused(gl.GetProgramInfoLog(id));

        (toClip, factor, screen) = (gl.GetUniformLocation(id, "toClip"), gl.GetUniformLocation(id, "factor"), gl.GetUniformLocation(id, "screen"));
        int count = gl.GetProgram(id, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            string uniform = gl.GetActiveUniform(id, i, out _, out _);
            if (uniform.StartsWith('_')) values.Add((uniform, gl.GetUniformLocation(id, uniform)));
        }

        void Attach(ShaderType type, string source)
        {
            uint shader = gl.CreateShader(type);
            gl.ShaderSource(shader, source);
            gl.CompileShader(shader);
            if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
                throw Refused(gl.GetShaderInfoLog(shader));
            gl.AttachShader(id, shader);
            gl.DeleteShader(shader);
        }

        DisplayException Refused(string reason) =>
            new($"The graphics driver refuses the game's shader {name}. Install or update the driver of the graphics card. ({reason.ReplaceLineEndings(" ").Trim()})");
    }

    /// <summary>The program of a shader, whose file is named like the last part of its name; null when there is none.</summary>
    public static ShaderProgram? Create(GL gl, string name) =>
        Source(name[(name.LastIndexOf('/') + 1)..]) is { } surface ? new(gl, name, surface) : null;

    public unsafe void Use(in Matrix4x4 clip, Color tint, Vector4 screenValues, Material? material)
    {
        gl.UseProgram(id);
        // System.Numerics multiplies rows by matrices; its memory read as columns is what GLSL needs.
        fixed (Matrix4x4* memory = &clip) gl.UniformMatrix4(toClip, 1, false, (float*)memory);
        gl.Uniform4(factor, tint.R, tint.G, tint.B, tint.A);
        gl.Uniform4(screen, screenValues);
        if (material == shown && material?.Version == shownVersion) return;
        (shown, shownVersion) = (material, material?.Version);
        foreach ((string name, int place) in values) gl.Uniform4(place, material?.Get(name) ?? default);
    }

    public void Dispose() => gl.DeleteProgram(id);

    private static string? Source(string file)
    {
        using Stream? stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream($"Shaders/{file}.glsl");
        if (stream == null) return null;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
