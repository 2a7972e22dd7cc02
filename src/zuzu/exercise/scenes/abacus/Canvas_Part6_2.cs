using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Numbers are set on several rods, one after another; each right one fills its glass.</summary>
public sealed class Canvas_Part6_2 : AbacusExercise<Canvas_Part6_2>
{
    private const float OpacityOfDoneRods = 0.6f;
    private static readonly SKColor done = new(115, 210, 210);

    [Child("MoveNumPanel/GlassGroup")] private Picture[] _trans_GlassGroup = null!;
    [Child("MoveNumPanel/SuanPanGroup")] private MathsBeadManager[] list_mathsBeadManager = null!;
    [Child("MoveNumPanel/OutLineGroup")] private SceneObject[] list_Tips = null!;
    [Child("GuideGroup")] private SceneObject[] _trans_GuideGroup = null!;
    [Child("ImageBG_Pad/TipsNum")] private Visual[] _trans_tipsNum = null!;

    private int _nowState;

    protected override MathsBeadManager Rod => list_mathsBeadManager[_nowState];
    protected override SceneObject Guide => _trans_GuideGroup[_nowState];

    private SceneObject RightMark => list_Tips[_nowState].Children[0];
    private SceneObject WrongMark => list_Tips[_nowState].Children[1];

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var rod in list_mathsBeadManager)
            rod.IsUse = false;
        ShowNext();
    }

    protected override void OnSubmitClick()
    {
        if (Rod.IsComplete)
        {
            Watch(MoveRight());
            return;
        }
        Wrong($"拨动算盘为{Rod.NowShowNumber}", $"正确为：{Rod.targetCalculateNumber}");
        Watch(MoveWrong());
    }

    /// <summary>One push and back, the first time too; nobody hears of its end.</summary>
    protected override void ShowPush(SceneObject from, SceneObject to, bool isFirstGuide)
    {
        var finger = Hud.Trans_GuideFinger;
        Hud.Point(new Sequence(finger)
            .Call(() => finger.ScreenAt = from.ScreenAt)
            .Append(finger.MoveScreenTo(to.ScreenAt, 0.7).Ease(Easing.Linear).Legs(2)));
    }

    private void ShowNext()
    {
        Rod.IsUse = true;
        Rod.Get<Group>()!.Opacity = 1;
    }

    private IEnumerator<Wait> MoveRight()
    {
        Rod.IsUse = false;
        RightMark.Visible = true;
        GameSounds.Right();
        yield return Wait.For(_trans_GlassGroup[_nowState].FillTo(1, 1.2).Ease(Easing.Linear));
        _trans_tipsNum[_nowState].InkTo(done, 0.2).Ease(Easing.Linear).Legs(2);
        Rod.Get<Group>()!.Opacity = OpacityOfDoneRods;
        if (_nowState == list_mathsBeadManager.Length - 1)
        {
            Finished();
            yield break;
        }
        _nowState++;
        Solved();
        ShowNext();
    }

    private IEnumerator<Wait> MoveWrong()
    {
        GameSounds.Wrong();
        yield return Blink(WrongMark);
        Rod.RestMathsBead();
        Hud.PlayWrongAudioTip();
    }
}
