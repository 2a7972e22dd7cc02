using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Zuzu;

/// <summary>The check value that zip and PNG files carry.</summary>
public sealed class Crc32 : HashAlgorithm
{
    private const uint Polynomial = 0xEDB88320;

    private uint rest = uint.MaxValue;

    public override void Initialize() => rest = uint.MaxValue;

    protected override void HashCore(byte[] array, int ibStart, int cbSize)
    {
        foreach (var value in array.AsSpan(ibStart, cbSize))
        {
            rest ^= value;
            for (var bit = 0; bit < 8; bit++)
                rest = rest >> 1 ^ (rest & 1) * Polynomial;
        }
    }

    protected override byte[] HashFinal()
    {
        var value = new byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(value, ~rest);
        return value;
    }
}
