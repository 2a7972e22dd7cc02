using Stage;

namespace Zuzu;

/// <summary>Closes a guide: two bars fill, one after the other, and a caption comes.</summary>
public sealed class GuideFinish : Component
{
    private const double Step = 0.5;

    [Stored(Required = true)]
    public Picture Image1 { get; set; } = null!;

    [Stored(Required = true)]
    public Picture Image2 { get; set; } = null!;

    [Stored(Required = true)]
    public Label Text1 { get; set; } = null!;

    protected override void OnFirstFrame()
    {
        Image1.FillTo(1, Step);
        Engine.Motions.Call(Step, () => Image2.FillTo(1, Step));
        Engine.Motions.Call(2 * Step, () => Text1.FadeTo(1, Step));
    }
}
