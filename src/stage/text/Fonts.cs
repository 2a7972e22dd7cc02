using SkiaSharp;
using Topten.RichTextKit;

namespace Stage;

/// <summary>The fonts that ship with the content, so that every computer shows the same.</summary>
internal sealed class Fonts : FontMapper, ICharacterMatcher
{
    private readonly Dictionary<(string Family, int Weight), SKTypeface> faces = [];

    public Fonts(Library library)
    {
        foreach (var name in library.List("fonts/", ".ttf"))
        {
            // "text-700", "title-400"
            var cut = name.LastIndexOf('-');
            using var data = SKData.CreateCopy(library.Read($"fonts/{name}.ttf")!);
            faces[(name[..cut], int.Parse(name[(cut + 1)..], System.Globalization.CultureInfo.InvariantCulture))] = SKTypeface.FromData(data);
        }
        FontFallback.CharacterMatcher = this;
    }

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => Nearest(style.FontFamily, style.FontWeight);

    /// <summary>Whatever a font lacks is written in the text font.</summary>
    public SKTypeface MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
        Nearest("text", weight);

    private SKTypeface Nearest(string family, int weight) =>
        faces.Where(face => face.Key.Family == family).OrderBy(face => Math.Abs(face.Key.Weight - weight))
            .Select(face => face.Value).FirstOrDefault() ?? SKTypeface.Default;
}
