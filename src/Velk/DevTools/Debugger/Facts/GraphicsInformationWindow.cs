namespace NewVelk;

public sealed class GraphicsInformationWindow : FactsWindow
{
    private static readonly string[] Names =
    [
        "Device ID", "Device Name", "Device Vendor ID", "Device Vendor", "Device Type", "Device Version", "Memory Size", "Multi Threaded",
        "Shader Level", "Global Maximum LOD", "Global Render Pipeline", "Active Tier", "Active Color Gamut", "Preserve Frame Buffer Alpha",
        "NPOT Support", "Max Texture Size", "Supported Render Target Count", "Copy Texture Support", "Uses Reversed ZBuffer", "Max Cubemap Size",
        "Graphics UV Starts At Top", "Min Constant Buffer Offset Alignment", "Has Hidden Surface Removal On GPU",
        "Has Dynamic Uniform Array Indexing In Fragment Shaders", "Has Mip Max Level", "Supports Sparse Textures", "Supports 3D Textures",
        "Supports Shadows", "Supports Raw Shadow Depth Sampling", "Supports Compute Shader", "Supports Instancing", "Supports 2D Array Textures",
        "Supports Motion Vectors", "Supports Cubemap Array Textures", "Supports 3D Render Textures", "Supports Texture Wrap Mirror Once",
        "Supports Graphics Fence", "Supports Async Compute", "Supports Multisampled Textures", "Supports Async GPU Readback",
        "Supports 32bits Index Buffer", "Supports Hardware Quad Topology", "Supports Mip Streaming", "Supports Multisample Auto Resolve",
        "Supports Separated Render Targets Blend", "Supports Set Constant Buffer",
    ];

    /// <param name="level">Ten times the version.</param>
    internal static string FormatShaderLevel(int level) => $"Shader Model {level / 10}.{level % 10}";

    protected override void DrawScrollableContent() => Facts("Graphics Information", Array.ConvertAll(Names, static name => (name, Answer(name))));

    private static object? Answer(string name) => name switch
    {
        "Device Name" => Host.Device.Graphics,
        "Device Vendor" => Host.Device.GraphicsMaker,
        "Device Type" => "OpenGL",
        "Device Version" => Host.Device.GraphicsVersion,
        "Shader Level" => FormatShaderLevel(Host.Device.GraphicsLevel),
        "Max Texture Size" => Host.Device.LargestTexture,
        _ => Unknown,
    };
}
