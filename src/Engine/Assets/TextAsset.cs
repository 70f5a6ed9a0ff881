using System.Text;

namespace Engine.Assets;

/// <summary>A text or any other bytes, as they were packed.</summary>
public sealed class TextAsset(byte[] bytes) : Thing
{
    public byte[] Bytes { get; } = bytes;

    public override long MemorySize => Bytes.Length;

    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
}
