using System.Text.RegularExpressions;

namespace Zuzu;

/// <summary>Keeps keys, passwords, digests, tokens and login codes out of logs; the three digits of a result stay.</summary>
internal static partial class Secrets
{
    public static string Mask(string? json) => Member().Replace(json ?? "", "$1\"***\"");

    /// <summary>An address without the user's id, which opens what the user keeps.</summary>
    public static string MaskAddress(string url) => LongNumber().Replace(url, "***");

    [GeneratedRegex(@"(?<=[/=])\d{9,}")]
    private static partial Regex LongNumber();

    [GeneratedRegex("""("(?:key|appkey|password|sha1|token|code)"\s*:\s*)(?!"\d{3}")"(?:[^"\\]|\\.)*"?""")]
    private static partial Regex Member();
}
