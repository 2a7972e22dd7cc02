using Stage;

namespace Zuzu;

/// <summary>Says which counters stand above a page while its object is shown: those of the page that came last.</summary>
public sealed class PageCounters : Component
{
    private static readonly List<PageCounters> shown = [];

    /// <summary>With neither, the page has no counters, and those of the page beneath it go.</summary>
    public bool energy, festival;

    internal static bool Any => shown.LastOrDefault() is { energy: true } or { festival: true };

    protected override void OnShown()
    {
        shown.Add(this);
        Engine.Post(Follow);
    }

    protected override void OnHidden()
    {
        shown.Remove(this);
        Engine.Post(Follow);
    }

    /// <summary>Only once the way from page to page is done, so that rewards fly on.</summary>
    private static void Follow()
    {
        if (Any)
            LC_TopAmountBar.Instance.ShowFestival(shown[^1].festival);
        else
            LC_TopAmountBar.simpleHide();
    }
}
