using System.Text.RegularExpressions;

namespace Zuzu;

/// <summary>
/// Keeps what opens an account or tells whose it is out of logs: keys, passwords, tokens, codes, phone numbers, ids.
/// </summary>
internal static partial class Secrets
{
    private const string Names =
        @"\w*(?:key|password|sha1|token|secret|mobile|phone|union_?id|open_?id|user_?id)|code";

    /// <summary>Also in JSON that stands as a text in other JSON. The three digits of a result stay.</summary>
    public static string Mask(string? json) =>
        PhoneOrUser().Replace(Member().Replace(json ?? "", "${name}${quote}***${quote}"), "***");

    /// <summary>Long numbers go too: a user's id opens what the user keeps.</summary>
    public static string MaskAddress(string url) => LongNumber().Replace(Parameter().Replace(url, "***"), "***");

    [GeneratedRegex(@"(?<=[/=])\d{9,}")]
    private static partial Regex LongNumber();

    // a user's id also stands under the plain name "id", and no other number is as long
    [GeneratedRegex(@"(?<!\d)(?:1[3-9]\d{9}|\d{15,})(?!\d)")]
    private static partial Regex PhoneOrUser();

    [GeneratedRegex($"(?<=[?&](?:{Names})=)[^&#]+", RegexOptions.IgnoreCase)]
    private static partial Regex Parameter();

    // a value ends at the first quote that is escaped as deeply as the one that opened it
    [GeneratedRegex(
        $$"""(?<name>"(?:{{Names}})(?<quote>\\*")\s*:\s*)(?!\\*"\d{3}\\*"|\d{1,3}\b)(?:\k<quote>.*?(?:(?<!\\)\k<quote>|$)|\d+)""",
        RegexOptions.IgnoreCase | RegexOptions.Singleline)]
    private static partial Regex Member();
}
