using SkiaSharp;
using Topten.RichTextKit;

namespace Stage;

/// <summary>The fonts that ship with the content, so that every computer shows the same.</summary>
internal sealed class Fonts : FontMapper, ICharacterMatcher
{
    private const string Plain = "noto-sans-sc";
    private const string Merry = "zcool-kuaile";

    private readonly Dictionary<string, Lazy<SKTypeface>> faces = [];

    public Fonts(Library library)
    {
        foreach (var name in library.List("fonts/", ".ttf"))
            faces[name] = new(() => Load(library, name));
        FontFallback.CharacterMatcher = this;
    }

    public static string Family(Font font) => font == Font.Title ? Merry : Plain;

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
        style.FontFamily == Merry && faces.TryGetValue(Merry, out var merry) ? merry.Value : Text(style.FontWeight);

    /// <summary>Whatever a font lacks is written in the text font.</summary>
    public SKTypeface MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
        Text(weight);

    private SKTypeface Text(int weight) =>
        faces.GetValueOrDefault($"{Plain}-{(weight < 600 ? 500 : weight < 800 ? 700 : 900)}")?.Value ?? SKTypeface.Default;

    private static SKTypeface Load(Library library, string name)
    {
        using var data = SKData.CreateCopy(library.Read($"fonts/{name}.ttf")!);
        return SKTypeface.FromData(data);
    }
}
