namespace Packer.Sounds;

/// <summary>Something a part plays: from which beat, for how many, which pitches or strokes, louder (1) or softer (-1).</summary>
internal record struct Note(double Beat, double Beats, string[] Names, int Accent);
