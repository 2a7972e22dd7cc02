using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>A text as it stands, or the key of one in the table of texts.</summary>
[Record]
public class LocalisableText(bool isLocalised, string? data)
{
    private const string KeyMark = "key:";

    public bool IsLocalised = isLocalised;
    public string? Data = data;

    public LocalisableText() : this(isLocalised: false, "")
    {
    }

    /// <summary>As scene files write it: the text, or "key:" and its key.</summary>
    public LocalisableText(string written) : this(written.StartsWith(KeyMark, StringComparison.Ordinal), written)
    {
        if (IsLocalised)
            Data = written[KeyMark.Length..];
    }

    public static LocalisableText CreateNonLocalised(string? text = "") => new(isLocalised: false, text);
    public static LocalisableText CreateLocalised(string? text = "") => new(isLocalised: true, text);

    public string GetValue(string? language = null) =>
        IsLocalised ? Localisation.GetText(Data ?? "", language, missingReturnsKey: true)! : Data ?? "";

    /// <summary>The text with {0}, {1} … filled in.</summary>
    public string FormatValue(params object?[] parameters) => IsLocalised
        ? Localisation.FormatText(Data ?? "", parameters) ?? Data ?? ""
        : string.Format(CultureInfo.InvariantCulture, Data ?? "", parameters);

    /// <summary>Game items then make the key from themselves.</summary>
    public bool IsLocalisedWithNoKey() => IsLocalised && string.IsNullOrEmpty(Data);
}
