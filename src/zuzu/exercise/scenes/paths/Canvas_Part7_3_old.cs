using Stage;

namespace Zuzu;

/// <summary>The way through a board of numbers is drawn in one stroke.</summary>
public sealed class Canvas_Part7_3_old : Exercise<Canvas_Part7_3_old>
{
    [Child("DrawLineManager")] private Part7_DrawLineManager _drawLineManager = null!;

    protected override void OnFirstFrame()
    {
        Listen(Hud.CallBack_Submit, _drawLineManager.CheckComplete);
        Listen(_drawLineManager.CallBack_CompleteAll, CompleteAll);
    }

    private static void CompleteAll() => Ending.Won();
}
