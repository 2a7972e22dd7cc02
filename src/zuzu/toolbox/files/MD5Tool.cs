using System.Security.Cryptography;
using System.Text;

namespace Zuzu;

public static class MD5Tool
{
    /// <summary>The digest of a text, in capital letters.</summary>
    public static string GetMD5(string str) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(str)));
}
