using Stage;

namespace Zuzu;

/// <summary>Marks a panel on which nothing is being played: while it shows, a rest that is due comes up in any scene.</summary>
public sealed class RestPlace : Component
{
    private static int showing;

    public static bool Any => showing > 0;

    protected override void OnShown() => showing++;

    protected override void OnHidden() => showing--;
}
