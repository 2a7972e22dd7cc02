using Stage;

namespace Zuzu;

/// <summary>Marks a page that no rest may cover: while it shows, a rest that is due waits.</summary>
public sealed class RestHold : Component
{
    private static int showing;

    public static bool Any => showing > 0;

    protected override void OnShown() => showing++;

    protected override void OnHidden() => showing--;
}
