using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Stage;

/// <summary>A number for exactly these contents: it says "new" when anything in them changed, and "damaged" when it does not fit.</summary>
public static class Edition
{
    /// <summary>Never given: marks what is not finished.</summary>
    public const int Unfinished = 99999;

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

    /// <summary>The number of a file, read to its last byte: that of what is packed in it, or of the file itself when it is no zip.</summary>
    public static int OfFile(string file)
    {
        try
        {
            using var zip = ZipFile.OpenRead(file);
            return Of(zip.Entries.Select(entry => KeyValuePair.Create(entry.FullName, Read(entry))));
        }
        catch (InvalidDataException)
        {
            return Of(File.ReadAllBytes(file));
        }
    }

    private static byte[] Read(ZipArchiveEntry entry)
    {
        using var contents = new MemoryStream();
        using var packed = entry.Open();
        packed.CopyTo(contents);
        return contents.ToArray();
    }

    private static int Shorten(ReadOnlySpan<byte> hash)
    {
        var number = (int)(BinaryPrimitives.ReadUInt32BigEndian(hash) >> 1);
        return number is 0 or Unfinished ? Unfinished + 1 : number;
    }
}
