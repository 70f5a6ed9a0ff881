using System.Runtime.InteropServices;
using System.Text;

namespace GameFramework;

/// <summary>
/// XXTEA over a whole message. The message's length goes into the cipher as its last word, so every stored file depends
/// on this layout. Of a key 16 bytes count; a text key gives its UTF-16 bytes.
/// </summary>
public static class XXTEAHelper
{
    private const uint Delta = 0x9E3779B9;

    public static byte[] Encrypt(byte[] data, string key) => Encrypt(data, Encoding.Unicode.GetBytes(key));

    public static byte[] Encrypt(byte[] data, byte[] key) =>
        data.Length == 0 ? data : ToByteArray(Encrypt(ToUInt32Array(data, true), ToUInt32Array(key, false)), false);

    /// <exception cref="InvalidDataException">The key is another one or the data are damaged. Not every wrong key is noticed.</exception>
    public static byte[] Decrypt(byte[] data, string key) => Decrypt(data, Encoding.Unicode.GetBytes(key));

    /// <inheritdoc cref="Decrypt(byte[], string)"/>
    public static byte[] Decrypt(byte[] data, byte[] key) =>
        data.Length == 0 ? data : ToByteArray(Decrypt(ToUInt32Array(data, false), ToUInt32Array(key, false)), true);

    /// <summary>Enciphers the words in place.</summary>
    public static uint[] Encrypt(uint[] v, uint[] k)
    {
        if (v.Length < 2) return v;
        uint[] key = FourWords(k);
        int last = v.Length - 1;
        uint sum = 0, z = v[last];
        for (int round = Rounds(v); round > 0; round--)
        {
            sum += Delta;
            int e = (int)(sum >> 2 & 3);
            for (int p = 0; p < last; p++) z = v[p] += Mix(z, v[p + 1], sum, key[p & 3 ^ e]);
            z = v[last] += Mix(z, v[0], sum, key[last & 3 ^ e]);
        }
        return v;
    }

    /// <summary>Deciphers the words in place.</summary>
    public static uint[] Decrypt(uint[] v, uint[] k)
    {
        if (v.Length < 2) return v;
        uint[] key = FourWords(k);
        int last = v.Length - 1;
        uint y = v[0];
        for (uint sum = (uint)Rounds(v) * Delta; sum != 0; sum -= Delta)
        {
            int e = (int)(sum >> 2 & 3);
            for (int p = last; p > 0; p--) y = v[p] -= Mix(v[p - 1], y, sum, key[p & 3 ^ e]);
            y = v[0] -= Mix(v[last], y, sum, key[e]);
        }
        return v;
    }

    /// <summary>Packs bytes into words, the lowest byte first.</summary>
    /// <param name="includeLength">Whether one more word holds the number of bytes.</param>
    public static uint[] ToUInt32Array(byte[] data, bool includeLength)
    {
        int count = (data.Length + 3) / 4;
        var words = new uint[includeLength ? count + 1 : count];
        data.CopyTo(MemoryMarshal.AsBytes(words.AsSpan()));
        if (includeLength) words[count] = (uint)data.Length;
        return words;
    }

    /// <param name="includeLength">Whether the last word says how many bytes there are.</param>
    public static byte[] ToByteArray(uint[] data, bool includeLength)
    {
        ReadOnlySpan<byte> bytes = MemoryMarshal.AsBytes(data.AsSpan());
        if (!includeLength) return bytes.ToArray();
        int length = (int)data[^1];
        if (length < 0 || length > bytes.Length)
            throw new InvalidDataException($"{bytes.Length} bytes cannot hold {length}: the key is wrong or the data are damaged.");
        return bytes[..length].ToArray();
    }

    private static int Rounds(uint[] v) => 6 + 52 / v.Length;

    private static uint[] FourWords(uint[] key)
    {
        if (key.Length < 4) Array.Resize(ref key, 4);
        return key;
    }

    private static uint Mix(uint z, uint y, uint sum, uint key) => (z >> 5 ^ y << 2) + (y >> 3 ^ z << 4) ^ (sum ^ y) + (key ^ z);
}
