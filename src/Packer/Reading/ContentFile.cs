using System.Text;

namespace Packer.Reading;

/// <summary>A file of the content folder, read once.</summary>
/// <param name="Path">From the content folder on, with forward slashes.</param>
internal sealed record ContentFile(string Path, string FullPath, byte[] Bytes)
{
    private string? text;

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public string Text => text ??= Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    /// <summary>Its lines with their numbers, from 1 on.</summary>
    public IEnumerable<(int Number, string Text)> Lines => Text.Split('\n').Select((line, index) => (index + 1, line.TrimEnd('\r')));
}
