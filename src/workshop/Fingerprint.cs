using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Workshop;

/// <summary>A short name for exactly these contents, made by exactly this workshop.</summary>
public static class Fingerprint
{
    static readonly string workshop = typeof(Fingerprint).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(each => each.Key == "Sources").Value!;

    public static string Of(params ReadOnlySpan<string> texts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(workshop));
        foreach (var text in texts)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(text));
            hash.AppendData([0]);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 12));
    }

    public static string OfFile(string file)
    {
        using var stream = File.OpenRead(file);
        return Of(Convert.ToHexString(SHA256.HashData(stream)));
    }
}
