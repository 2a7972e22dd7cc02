using System.Text.RegularExpressions;

namespace Zuzu;

/// <summary>Keeps keys, passwords, digests, tokens and login codes out of logs; the three digits of a result stay.</summary>
internal static partial class Secrets
{
    public static string Mask(string? json) => Member().Replace(json ?? "", "$1\"***\"");

    [GeneratedRegex("""("(?:key|appkey|password|sha1|token|code)"\s*:\s*)(?!"\d{3}")"(?:[^"\\]|\\.)*"?""")]
    private static partial Regex Member();
}
