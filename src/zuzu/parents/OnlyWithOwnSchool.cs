using Stage;

namespace Zuzu;

/// <summary>For words that are true only while the school runs on this computer.</summary>
public sealed class OnlyWithOwnSchool : Component
{
    protected override void OnCreated() => Object.Visible = new Uri(ZuzuApp.Settings.Servers.Api).IsLoopback;
}
