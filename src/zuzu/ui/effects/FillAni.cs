using Stage;

namespace Zuzu;

/// <summary>Fills its picture once a second, without end.</summary>
public sealed class FillAni : Component
{
    protected override void OnFirstFrame() => Get<Picture>()?.FillTo(1, 1).From(0).Legs(-1, back: false);
}
