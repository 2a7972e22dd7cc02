using System.Globalization;
using SkiaSharp;

namespace Stage;

/// <summary>Cuts a text with &lt;color=…&gt; and &lt;size=…&gt; tags into runs that look alike.</summary>
internal static class TaggedText
{
    /// <summary>Stands for an opening bracket that begins no tag.</summary>
    public const string Bracket = "<lt>";

    public readonly record struct Run(string Text, SKColor? Ink, float? Size);

    public static List<Run> Read(string text)
    {
        var runs = new List<Run>();
        var inks = new Stack<SKColor>();
        var sizes = new Stack<float>();
        var from = 0;
        for (var at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            var end = text.IndexOf('>', at);
            if (end > 0 && text.AsSpan(at..).StartsWith(Bracket))
                Flush(at + 1);
            else if (end < 0 || !Apply(text[(at + 1)..end], inks, sizes, () => Flush(at)))
                continue;
            from = end + 1;
        }
        Flush(text.Length);
        return runs;

        void Flush(int to)
        {
            if (to > from)
                runs.Add(new(text[from..to], inks.TryPeek(out var ink) ? ink : null, sizes.TryPeek(out var size) ? size : null));
            from = to;
        }
    }

    /// <summary>Takes a tag; what is none stays in the text.</summary>
    private static bool Apply(string tag, Stack<SKColor> inks, Stack<float> sizes, Action flush)
    {
        if (tag is "/color" or "/size")
        {
            flush();
            if (tag == "/color")
                inks.TryPop(out _);
            else
                sizes.TryPop(out _);
            return true;
        }
        if (tag.StartsWith("color=", StringComparison.Ordinal) && TryInk(tag["color=".Length..].Trim(' ', '"').Replace("##", "#"), out var ink))
        {
            flush();
            inks.Push(ink);
            return true;
        }
        if (tag.StartsWith("size=", StringComparison.Ordinal)
            && float.TryParse(tag["size=".Length..], NumberStyles.Float, CultureInfo.InvariantCulture, out var size))
        {
            flush();
            sizes.Push(size);
            return true;
        }
        return false;
    }

    private static bool TryInk(string text, out SKColor ink)
    {
        ink = default;
        try
        {
            ink = Values.Ink(text);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
