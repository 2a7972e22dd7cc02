using Stage;

namespace Zuzu;

/// <summary>A worked example appears step by step; its last two steps leave a number to the child.</summary>
public sealed class Canvas_Part7_1 : Exercise<Canvas_Part7_1>
{
    [Child("ImageBG_Pad/GameStep")] private Group[] steps = null!;
    [Child("NumPanel/InputNumber/Cell5/InputFieldGroup")] private Group[] fields = null!;
    [Child("NumPanel")] private InputNumbers numbers = null!;

    protected override void OnFirstFrame()
    {
        Listen(numbers.CallBack_CompleteAllInput, Finished);
        Listen(Hud.CallBack_Help, Help);
        Engine.Start(Reveal(), this);
    }

    private IEnumerator<Wait> Reveal()
    {
        yield return Wait.Seconds(1);
        yield return Wait.For(steps[0].FadeTo(1, 1.5));
        fields[0].FadeTo(1, 1.5);
        yield return Wait.For(steps[1].FadeTo(1, 1.5));
        fields[1].FadeTo(1, 1.5);
        steps[2].FadeTo(1, 1);
    }

    /// <summary>The first time there is enough to look at.</summary>
    private void Help(bool isFirstGuide)
    {
        if (!isFirstGuide)
            numbers.OnHintClick(isFirstGuide: false);
    }
}
