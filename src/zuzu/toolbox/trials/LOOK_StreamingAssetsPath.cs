using Stage;

namespace Zuzu;

/// <summary>Says in the log where the files lie that came with the program.</summary>
public sealed class LOOK_StreamingAssetsPath : Component
{
    protected override void OnFirstFrame() => Log.Info(ZuzuApp.Settings.ShippedFolder);
}
