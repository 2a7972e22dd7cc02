using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Plays an exercise by itself, with hands that wait until it is their turn.</summary>
public abstract class ExerciseTest : AppTest
{
    protected static UIMenuControl Hud => UIMenuControl.Inst!;

    /// <summary>How many lamps are on.</summary>
    protected static int Lamps => Hud.Object.All<global::Stage.Picture>().Count(picture => picture.Object is { Name: "Lit", Visible: true } lamp && lamp.Parent!.Visible);

    /// <summary>Listens until the child may act.</summary>
    protected void MyTurn()
    {
        Wait(0.1);
        WaitFor(() => !Hud.IsMasked);
    }

    /// <summary>Types digits when it is the child's turn, and submits if the exercise has a button for it.</summary>
    protected void Answer(string digits)
    {
        MyTurn();
        foreach (var digit in digits)
            Tap($"UIMenuControl/NumKeyboard/{digit}");
        if (Hud.Btn_Submit.Object.Showing)
            Tap("UIMenuControl/Btn_Submit");
    }
}
