using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Engine.Assets;

/// <summary>The check sum that zip archives carry; the library's reader does not compare it.</summary>
internal static class Crc32
{
    private static readonly uint[][] Tables = CreateTables();

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static uint Of(ReadOnlySpan<byte> bytes)
    {
        uint[][] t = Tables;
        uint sum = ~0u;
        for (; bytes.Length >= 8; bytes = bytes[8..])
        {
            uint low = BinaryPrimitives.ReadUInt32LittleEndian(bytes) ^ sum, high = BinaryPrimitives.ReadUInt32LittleEndian(bytes[4..]);
            sum = t[7][low & 255] ^ t[6][low >> 8 & 255] ^ t[5][low >> 16 & 255] ^ t[4][low >> 24] ^
                t[3][high & 255] ^ t[2][high >> 8 & 255] ^ t[1][high >> 16 & 255] ^ t[0][high >> 24];
        }
        foreach (byte next in bytes) sum = sum >> 8 ^ t[0][(sum ^ next) & 255];
        return ~sum;
    }

    /// <summary>Table n tells what a byte does to the sum when n more bytes follow it.</summary>
    private static uint[][] CreateTables()
    {
        var tables = new uint[8][];
        for (int n = 0; n < 8; n++)
        {
            tables[n] = new uint[256];
            for (uint i = 0; i < 256; i++)
            {
                uint sum = n == 0 ? i : tables[n - 1][i];
                for (int bit = 0; bit < 8; bit++) sum = (sum & 1) != 0 ? sum >> 1 ^ 0xEDB88320 : sum >> 1;
                tables[n][i] = sum;
            }
        }
        return tables;
    }
}
