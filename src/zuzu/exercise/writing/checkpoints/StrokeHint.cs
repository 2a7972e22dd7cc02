using Stage;

namespace Zuzu;

/// <summary>Stands in the checkpoint where a stroke begins: a hand goes along the stroke until the child begins it.</summary>
public sealed class StrokeHint : Component
{
    private const float UnitsASecond = 260;
    private const float BetweenPoints = 30;

    [Child("Hand")] private SceneObject hand = null!;

    private PenWay stroke = null!;

    public void Show(PenWay way)
    {
        stroke = way;
        Handwriting.Align(Object);
    }

    /// <summary>The child has begun the stroke, or has to begin it again.</summary>
    public void Rest(bool begun) => Object.Visible = !begun;

    protected override void OnShown() => Engine.Start(Lead(), this);

    protected override void OnHidden() => Engine.Motions.KillIn(hand);

    private IEnumerator<Wait> Lead()
    {
        var points = stroke.Every(BetweenPoints);
        while (true)
        {
            hand.At = points[0];
            yield return Wait.For(hand.MoveAlong(points[1..], stroke.Length / UnitsASecond).Ease(Easing.InOutSine).After(1));
            yield return Wait.Seconds(1);
        }
    }
}
