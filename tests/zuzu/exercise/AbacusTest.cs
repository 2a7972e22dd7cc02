namespace Tests.Zuzu.Exercise;

/// <summary>Plays with the beads of an abacus.</summary>
public abstract class AbacusTest : ExerciseTest
{
    /// <inheritdoc cref="Pupil.Push"/>
    protected void Push(string rod, string beads) => Child.Push(rod, beads);

    protected void Submit() => Tap("UIMenuControl/Btn_Submit");

    /// <summary>Taps the button ten times, whatever covers it.</summary>
    protected void SubmitImpatiently()
    {
        var button = Hud.Btn_Submit.Object.ScreenAt;
        for (var taps = 0; taps < 10; taps++)
            Visit.Hand.Drag(button, button, 0);
    }
}
