using System.Numerics;

namespace Tests.Zuzu.Exercise;

/// <summary>Plays with the beads of an abacus.</summary>
public abstract class AbacusTest : ExerciseTest
{
    /// <summary>Pushes beads, written as side, place from above, and way: "down1^ up0v". A way of "-" is too short to count.</summary>
    protected void Push(string rod, string beads)
    {
        foreach (var bead in beads.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var side = bead.StartsWith("up", StringComparison.Ordinal) ? "UpBead" : "DownBead";
            Visit.Hand.Drag($"{rod}/{side}/MoveGroup/{bead[^2]}", new Vector2(0, bead[^1] switch { '^' => 90, 'v' => -90, _ => 40 }));
            Wait(0.6);
        }
    }

    protected void Submit() => Tap("UIMenuControl/Btn_Submit");

    /// <summary>Taps the button ten times, whatever covers it.</summary>
    protected void SubmitImpatiently()
    {
        var button = Hud.Btn_Submit.Object.ScreenAt;
        for (var taps = 0; taps < 10; taps++)
            Visit.Hand.Drag(button, button, 0);
    }
}
