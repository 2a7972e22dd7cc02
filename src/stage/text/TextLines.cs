using Topten.RichTextKit;

namespace Stage;

/// <summary>Where the lines of a centred text end.</summary>
internal static class TextLines
{
    private const string Pauses = "，。？！；：、,.?!;:";

    /// <summary>A last line of so few letters looks lost.</summary>
    private const int Lost = 2;

    /// <summary>Narrows a text until its lines end where a speaker pauses, as long as it needs no further line.</summary>
    public static void BreakAtPauses(TextBlock text, float step)
    {
        var lines = text.LineCount;
        if (lines < 2 || text.MaxWidth is not { } widest)
            return;
        var (best, width) = (Grade(text), widest);
        for (var narrower = widest - step; narrower > step; narrower -= step)
        {
            text.MaxWidth = narrower;
            if (text.LineCount > lines)
                break;
            if (Grade(text) is var grade && grade > best)
                (best, width) = (grade, narrower);
        }
        text.MaxWidth = width;
    }

    private static int Grade(TextBlock text)
    {
        var lines = text.Lines;
        var pauses = lines.SkipLast(1).Count(line => Pauses.Contains(LastLetter(text, line)));
        return 2 * pauses + (lines[^1].Length > Lost ? 1 : 0);
    }

    /// <summary>A blank may stand behind it.</summary>
    private static char LastLetter(TextBlock text, TextLine line)
    {
        var last = line.End - 1;
        while (last > line.Start && text.CodePoints[last] == ' ')
            last--;
        return (char)text.CodePoints[last];
    }
}
