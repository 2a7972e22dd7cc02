using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Workshop;

/// <summary>A number for exactly these contents, which says "new" to the app when anything in them changed.</summary>
public static class Edition
{
    // the app marks unfinished downloads with it
    const int Unfinished = 99999;

    public static int Of(ReadOnlySpan<byte> contents) => Shorten(SHA256.HashData(contents));

    /// <summary>The number of a set of named entries, given in their order.</summary>
    public static int Of(IEnumerable<KeyValuePair<string, byte[]>> entries)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var (name, contents) in entries)
        {
            hash.AppendData(Encoding.UTF8.GetBytes($"{name}\n{contents.Length}\n"));
            hash.AppendData(contents);
        }
        return Shorten(hash.GetHashAndReset());
    }

    static int Shorten(ReadOnlySpan<byte> hash)
    {
        var number = (int)(BinaryPrimitives.ReadUInt32BigEndian(hash) >> 1);
        return number is 0 or Unfinished ? Unfinished + 1 : number;
    }
}
