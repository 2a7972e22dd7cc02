using System.Security.Cryptography;

namespace Zuzu;

/// <summary>Digests of files as small hexadecimal letters; empty for a file that is not there.</summary>
public static class HashHelper
{
    public static string ComputeMD5(string fileName) => Digest(fileName, MD5.Create);

    public static string ComputeSHA1(string fileName) => Digest(fileName, SHA1.Create);

    public static string ComputeCRC32(string fileName) => Digest(fileName, static () => new Crc32());

    private static string Digest(string fileName, Func<HashAlgorithm> create)
    {
        if (!File.Exists(fileName))
            return "";
        using var algorithm = create();
        using var file = File.OpenRead(fileName);
        return Convert.ToHexStringLower(algorithm.ComputeHash(file));
    }
}
