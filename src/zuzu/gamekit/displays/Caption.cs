using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Fills a format into a label. A broken one is logged once, and the label stays as it was.</summary>
internal sealed class Caption
{
    private bool told;

    public void Write(Label? label, string format, params ReadOnlySpan<object?> values)
    {
        if (label != null && Fill(label.Object, format, values) is { } text)
            label.Text = text;
    }

    /// <summary>The text for an object; none when the format is broken.</summary>
    public string? Fill(SceneObject place, string format, params ReadOnlySpan<object?> values)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, values);
        }
        catch (FormatException error)
        {
            if (KitLog.IsNews(ref told))
                KitLog.Error($"{place}: the format '{format}' is broken: {error.Message}");
            return null;
        }
    }
}
