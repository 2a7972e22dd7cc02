using Stage;

namespace Zuzu;

/// <summary>Fills its object with numbered icons.</summary>
public abstract class IconRow<TIcon> : Component where TIcon : Component
{
    /// <summary>The name of the template of one icon.</summary>
    public string Template = "";

    protected void Fill(int count, Action<TIcon, int> number)
    {
        for (var i = 1; i <= count; i++)
        {
            if (Library.Template(Template).Copy(Object).All<TIcon>() is not [var icon, ..])
            {
                KitLog.Error($"{Object}: the template '{Template}' has no {typeof(TIcon).Name}");
                return;
            }
            number(icon, i);
        }
    }
}
