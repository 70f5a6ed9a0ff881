using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

public enum DevicePlatform { Desktop, Phone }

/// <summary>Facts about the machine; a fact that is not known has a neutral value.</summary>
public sealed record Device
{
    public DevicePlatform Platform { get; init; } = DevicePlatform.Desktop;
    public string OperatingSystem { get; init; } = RuntimeInformation.OSDescription;
    public string Model { get; init; } = RuntimeInformation.OSArchitecture.ToString();

    /// <summary>What its owner calls it.</summary>
    public string Name { get; init; } = Environment.MachineName;

    /// <summary>Tells it apart from all others; empty when nothing does.</summary>
    public string Id { get; init; } = "";

    public string Processor { get; init; } = RuntimeInformation.ProcessArchitecture.ToString();
    public int ProcessorCount { get; init; } = Environment.ProcessorCount;

    /// <summary>In bytes, as much as a program can have.</summary>
    public long Memory { get; init; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;

    /// <summary>From 0 to 1; -1 when there is none or nobody knows.</summary>
    public float BatteryLevel { get; init; } = -1;

    /// <summary>What draws, empty when nothing does; its maker, and the version of its programs.</summary>
    public string Graphics { get; init; } = "";

    /// <inheritdoc cref="Graphics"/>
    public string GraphicsMaker { get; init; } = "";

    /// <inheritdoc cref="Graphics"/>
    public string GraphicsVersion { get; init; } = "";

    /// <summary>Ten times the level of drawing that it masters.</summary>
    public int GraphicsLevel { get; init; }

    /// <summary>The longest side of a texture.</summary>
    public int LargestTexture { get; init; }

    /// <summary>The player's language and country.</summary>
    public CultureInfo Culture { get; init; } = CultureInfo.CurrentUICulture;

    /// <summary>The clipboard; without a window it holds what the game put there.</summary>
    public IClipboard Clipboard { get; init; } = new OwnClipboard();

    private sealed class OwnClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}

public interface IClipboard
{
    string Text { get; set; }
}
