using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Fills a format into a label. A broken one is logged once, and the label stays as it was.</summary>
internal sealed class Caption
{
    private bool told;

    public void Write(Label? label, string format, params ReadOnlySpan<object?> values)
    {
        try
        {
            label?.Text = string.Format(CultureInfo.InvariantCulture, format, values);
        }
        catch (FormatException error)
        {
            if (KitLog.IsNews(ref told))
                KitLog.Error($"{label!.Object}: the format '{format}' is broken: {error.Message}");
        }
    }
}
