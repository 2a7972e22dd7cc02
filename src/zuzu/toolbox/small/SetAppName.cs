using Stage;

namespace Zuzu;

/// <summary>Writes the app's name on its label.</summary>
public sealed class SetAppName : Component
{
    protected override void OnFirstFrame() => Get<Label>()?.Text = Global.appName;
}
