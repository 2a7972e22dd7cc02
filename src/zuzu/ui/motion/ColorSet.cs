using Stage;

namespace Zuzu;

/// <summary>Lets a script colour an object: the steps do nothing until they are patched.</summary>
public sealed class ColorSet : Component
{
    protected override void OnFirstFrame() { }

    protected override void OnFrame() { }
}
