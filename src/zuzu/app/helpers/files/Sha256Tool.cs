using System.Security.Cryptography;
using System.Text;

namespace Zuzu;

public static class Sha256Tool
{
    /// <summary>The digest of a text, in capital letters.</summary>
    public static string Sha256(string pass) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(pass)));
}
