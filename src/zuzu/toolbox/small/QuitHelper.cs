using Stage;

namespace Zuzu;

/// <summary>Quits when the back key is pressed twice within two seconds.</summary>
public sealed class QuitHelper : Component
{
    private const double Within = 2;

    private bool QuitTrue;
    private double trueQuitTime;

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Escape) || Input.WentDown(Key.Back))
        {
            if (QuitTrue)
                Engine.Quit();
            (QuitTrue, trueQuitTime) = (true, 0);
        }
        if (QuitTrue && (trueQuitTime += Clock.Step) > Within)
            QuitTrue = false;
    }
}
