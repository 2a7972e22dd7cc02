using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Celebrates the end of a part: the mascot cheers, and what is new flies in: energy, a stamp, stars. Then it leads on.</summary>
public sealed class GameOverAnimCtrl : SingleFramework<GameOverAnimCtrl>
{
    /// <summary>Without a story to go on with, the scene that comes then.</summary>
    public bool AutoContinue;
    public string ContinueScene = "";

    /// <summary>The mascot does not cheer.</summary>
    public bool dotNeedZuzuCheer;

    /// <summary>The story that goes on behind the settlement, and what is hidden before.</summary>
    public Timeline? timeLine;
    public Timeline? FtimeLine;
    public SceneObject? hideObj;

    [Child("Dialog")] private SceneObject dialog = null!;
    [Child("Dialog/AnimPanel/EnergyGroup")] private SceneObject trans_EnergyGroup = null!;
    [Child("Dialog/AnimPanel/StempGroup")] private SceneObject trans_StampGroup = null!;
    [Child("Dialog/Stars")] private SceneObject trans_StarsGroup = null!;
    [Child("Dialog/Btn_Continue")] private Button _btn_Continue = null!;

    /// <summary>It waits during the celebration.</summary>
    private static SoundSource? Music => GameManager.Instance?.BackGroundAudioSource;

    private SceneObject Drop => trans_EnergyGroup.Children[0];
    private SceneObject Gain => trans_EnergyGroup.Children[2];
    private SceneObject Stamp => trans_StampGroup.Children[0];

    public override void Init()
    {
        Drop.Visible = Gain.Visible = Stamp.Visible = _btn_Continue.Object.Visible = false;
        _btn_Continue.Clicked.Add(GoOn);
    }

    /// <summary>Begins the celebration.</summary>
    /// <param name="isShowEnergy">The part brought more than ever before.</param>
    /// <param name="isShowStar">New stars were won; they fly with the energy.</param>
    /// <param name="energyCount">How much more.</param>
    public void LoadAnimOnGameOver(bool isShowEnergy, bool isShowStar, int energyCount)
    {
        Gain.Children[0].Get<Label>()!.Text = $"+{energyCount}";
        Engine.Start(Celebrate(isShowEnergy), this);
    }

    /// <summary>The child goes on when it likes; with nothing to look at the app goes on by itself.</summary>
    public void CompleteGGAnim(bool isShow)
    {
        if (!isShow)
        {
            GoOn();
            return;
        }
        U.Log("动画播放结束");
        _btn_Continue.Object.Visible = true;
    }

    private IEnumerator<Wait> Celebrate(bool brings)
    {
        yield return Wait.FrameEnd;
        Music?.Pause();
        if (!dotNeedZuzuCheer)
            yield return Wait.Seconds(UIMenuControl.Instance.PlayZuzuGoodJob(isGameOver: true, null, isContinueTimeLine: true));
        if (brings)
        {
            dialog.Visible = true;
            yield return Wait.For(Engine.Start(BringEnergy(), this));
            yield return Wait.For(Engine.Start(BringStamp(), this));
            yield return Wait.For(Engine.Start(BringStars(), this));
        }
        yield return Wait.Seconds(0.1);
        CompleteGGAnim(brings);
    }

    private IEnumerator<Wait> BringEnergy()
    {
        EnergyShakeAnim.Instance.ComeForward();
        Gain.Visible = true; GameSounds.Cheer(4);
        yield return Wait.For(Gain.ScaleTo(1.5f, 0.4).Ease(Easing.Linear));
        yield return Wait.For(Gain.ScaleTo(0.9f, 0.3).Ease(Easing.Linear));
        yield return Wait.For(Gain.ScaleTo(1, 0.2).Ease(Easing.Linear));
        Gain.MoveBy(new(0, 200), 1.5).Ease(Easing.Linear); Gain.Get<Group>()!.FadeTo(0, 1.5).Ease(Easing.Linear);
        Drop.Visible = true; GameSounds.Cheer(1);
        yield return Wait.For(Drop.MoveLocalTo(trans_EnergyGroup.Children[1].LocalAt, 1.7).Ease(Easing.Linear));
        Drop.Visible = false; EnergyShakeAnim.Instance.PlayEnergyAnim();
        yield return Wait.Seconds(0.5);
    }

    private IEnumerator<Wait> BringStamp()
    {
        var size = Stamp.Scale;
        Stamp.Scale = Vector2.Zero; Stamp.Visible = true;
        yield return Wait.For(Stamp.ScaleTo(size, 0.4).Ease(Easing.Linear));
        yield return Wait.For(Stamp.MoveLocalTo(trans_StampGroup.Children[1].LocalAt, 0.5).Ease(Easing.InOutBounce));
        GameSounds.Cheer(2);
        yield return Wait.For(Stamp.ScaleTo(size * 1.2f, 0.2).Ease(Easing.Linear));
        yield return Wait.For(Stamp.ScaleTo(size * 0.9f, 0.15).Ease(Easing.Linear));
        yield return Wait.For(Stamp.ScaleTo(size, 0.1).Ease(Easing.Linear));
    }

    /// <summary>Those that are shown fly to their places, each faster than the one before.</summary>
    private IEnumerator<Wait> BringStars()
    {
        var seconds = 0.5;
        foreach (var star in trans_StarsGroup.Children.SelectMany(static group => group.Children).Where(static star => star.Visible && star.LocalAt != Vector2.Zero).ToArray())
        {
            yield return Wait.For(star.MoveLocalTo(Vector2.Zero, seconds).Ease(Easing.OutBack));
            GameSounds.Cheer(3);
            seconds = seconds > 0.15 ? seconds - 0.15 : 0.15;
        }
    }

    private void GoOn()
    {
        Music?.Resume();
        if (timeLine != null)
        {
            hideObj?.Visible = false;
            timeLine.Play();
            FtimeLine?.Play();
        }
        else if (AutoContinue)
            ToolKit.nextSceneWithLevelCompleteAndOtherScene(ContinueScene);
        else
            GameOver.Continue();
    }
}
