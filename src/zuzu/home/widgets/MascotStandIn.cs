using Stage;

namespace Zuzu;

/// <summary>The mascot of a notice. That of the page below leaves meanwhile: there is only one.</summary>
public sealed class MascotStandIn : Component
{
    private List<HomeMascot> away = [];

    protected override void OnShown()
    {
        away = Scenes.All<HomeMascot>().FindAll(static mascot => mascot.Object.Showing);
        away.ForEach(static mascot => mascot.Object.Visible = false);
    }

    /// <summary>The next notice may have come before this one has gone; then they wait for that.</summary>
    protected override void OnHidden()
    {
        if (Scenes.All<MascotStandIn>().Find(other => other != this && other.Object.Showing) is { } next)
            next.away.AddRange(away);
        else
            away.ForEach(static mascot => mascot.Live()?.Object.Visible = true);
    }
}
