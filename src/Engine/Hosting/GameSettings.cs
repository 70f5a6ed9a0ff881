using System.Numerics;
using Engine.Rendering;
using Engine.Templates;
using Engine.Text;

namespace Engine;

/// <summary>What a game is started with. Every value has a default with which a game runs in a test.</summary>
public sealed record GameSettings
{
    private static readonly Vocabulary DefaultVocabulary = new();

    /// <summary>Where saves and preferences live; null keeps them in a new folder that goes with the game.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Where the packed content lies.</summary>
    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    public Vector2 ScreenSize { get; init; } = new(1080, 1920);

    /// <summary>Names of the object layers from number 0 on. The physics know which of them meet.</summary>
    public IReadOnlyList<string> Layers { get; init; } = ["Default"];

    /// <summary>Names of the layers in which things are drawn, the lowest first.</summary>
    public IReadOnlyList<string> SortingLayers { get; init; } = ["Default"];

    /// <summary>The words of the game's templates.</summary>
    public Vocabulary Vocabulary { get; init; } = DefaultVocabulary;

    /// <summary>Whether assets are decoded beside the game. Else it happens between frames, and the same game always takes the same frames.</summary>
    public bool HasWorkers { get; init; }

    public Product Product { get; init; } = new();

    public Device Device { get; init; } = new();

    /// <summary>Sets the game's texts.</summary>
    public ITypesetter Typesetter { get; init; } = new PlainTypesetter();

    /// <summary>Makes a picture of a PNG or JPEG file that did not come with the game; null when it is damaged or nobody can.</summary>
    public Func<byte[], Texture?> DecodePicture { get; init; } = static _ => null;

    /// <summary>Where <see cref="Clock.Local"/> comes from.</summary>
    public TimeProvider Calendar { get; init; } = TimeProvider.System;
}
