using System.Security.Cryptography;
using System.Text;

namespace Zuzu;

public static class Sha256Tool
{
    /// <summary>The digest of a text, in capital letters.</summary>
    public static string Sha256(string pass) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(pass)));

    /// <summary>
    /// Proves who asks and when: the digests of the user's id, the shared number and the server's time in a row.
    /// </summary>
    public static string Encrypt() => Sha256(Global.userInfo.UID) + Sha256(ZuzuApp.Settings.DigestNumber)
        + Sha256($"{NetTimeManager.Instance.UnixNow}");
}
