namespace Engine.Audio;

/// <summary>
/// A piece of music in packets of Opus, which loudspeakers decode while they play it: two channels, and as many moments a
/// second and a packet as <see cref="Rate"/> and <see cref="PacketFrames"/> say.
/// </summary>
/// <param name="Frames">How many moments it has.</param>
/// <param name="Lead">
/// How many decoded moments come before its first one. They are those of its end, so that a decoder that begins with them is in
/// full swing when the piece starts, or starts again.
/// </param>
public sealed record Music(int Frames, int Lead, IReadOnlyList<byte[]> Packets)
{
    public const int Rate = 48000, PacketFrames = 960;

    public byte[] Write()
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(Frames);
        writer.Write(Lead);
        writer.Write(Packets.Count);
        foreach (byte[] packet in Packets)
        {
            writer.Write((ushort)packet.Length);
            writer.Write(packet);
        }
        return file.ToArray();
    }

    internal static Music Read(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file));
        (int frames, int lead) = (reader.ReadInt32(), reader.ReadInt32());
        var packets = new byte[reader.ReadInt32()][];
        for (int i = 0; i < packets.Length; i++) packets[i] = reader.ReadBytes(reader.ReadUInt16());
        return new(frames, lead, packets);
    }
}
