using System.Security.Cryptography;
using System.Text;

namespace Zuzu;

/// <summary>Scripts out of bundles, given out only with a signature of the publisher whom the app trusts.</summary>
internal static class TrustedTexts
{
    /// <summary>The text of a name; null when the bundle has none. Raises a <see cref="CryptographicException"/> for a strange text.</summary>
    public static string? Read(string bundle, string name)
    {
        if (ABManager.Instance.LoadAssetBundle(bundle, $"texts/{name}") is not { } text)
            return null;
        var signature = ABManager.Instance.LoadAssetBundle(bundle, $"signatures/{name}");
        if (signature == null || !IsOurs([.. Encoding.UTF8.GetBytes($"{bundle}\0{name}\0"), .. text], signature))
            throw new CryptographicException($"The script {name} of {bundle} has no signature of our publisher.");
        return Encoding.UTF8.GetString(text);
    }

    /// <summary>A script that is written into a scene, whose last line is its signature. Raises for a strange one as well.</summary>
    public static string OfScene(string text)
    {
        const string mark = "\n--signed ";
        var end = text.LastIndexOf(mark, StringComparison.Ordinal);
        var signature = new byte[128];
        if (end < 0 || !Convert.TryFromBase64String(text[(end + mark.Length)..], signature, out var length)
            || !IsOurs(Encoding.UTF8.GetBytes($"scenes\0LuaScriptText\0{text[..end]}"), signature[..length]))
            throw new CryptographicException("A script in a scene has no signature of our publisher.");
        return text[..end];
    }

    private static bool IsOurs(byte[] signed, byte[] signature)
    {
        if (ZuzuApp.Settings.PublisherKey == "")
            return false;
        using var key = ECDsa.Create();
        key.ImportFromPem(ZuzuApp.Settings.PublisherKey);
        return key.VerifyData(signed, signature, HashAlgorithmName.SHA256);
    }
}
