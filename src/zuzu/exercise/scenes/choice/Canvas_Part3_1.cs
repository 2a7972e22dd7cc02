using Stage;

namespace Zuzu;

/// <summary>Cards that say the same in different ways are joined, one from each row.</summary>
public sealed class Canvas_Part3_1 : Exercise<Canvas_Part3_1>
{
    [Child("ToggleSelect")] private ToggleClickSelect cards = null!;

    protected override void OnFirstFrame()
    {
        cards.CallBack_CompleteOne = Solved;
        cards.CallBack_CompleteAll = Finished;
        Listen(Hud.CallBack_Help, isFirst => cards.OnGuideClick(Hud.Trans_GuideFinger, isFirst));
    }
}
