namespace Stage;

/// <summary>Flies to a counter when it is tapped, wherever both stand, and counts there.</summary>
public sealed class Prize : Component
{
    [Stored(Required = true)]
    public SceneObject? Counter { get; set; }

    [Stored(Required = true)]
    public Label? Number { get; set; }

    protected internal override void OnPointerDown(Pointer pointer)
    {
        if (Engine.Motions.Of(Object).Count == 0)
            Object.MoveScreenTo(Counter!.ScreenAt, 0.8).Ease(Easing.InOutSine).Then(Arrive);
    }

    private void Arrive()
    {
        Object.Visible = false;
        Counter!.ScaleTo(1.25f, 0.12).Legs(2);
        Number!.Text = $"{int.Parse(Number.Text) + 1}";
    }
}
