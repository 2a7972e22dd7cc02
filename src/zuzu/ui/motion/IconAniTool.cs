using Stage;

namespace Zuzu;

/// <summary>Lets a script move an icon: the steps do nothing until they are patched.</summary>
public sealed class IconAniTool : Component
{
    protected override void OnFirstFrame() { }

    protected override void OnFrame() { }
}
