using Stage;

namespace Zuzu;

/// <summary>Stops the story for a question. Wrong answers are written down, and the child tries again.</summary>
public sealed class TimeLineJumpGrid : PausingClip
{
    /// <summary>Its children are buttons, each named by the answer that it stands for.</summary>
    public SceneObject? click_nums;
    public string rightNum = "";

    /// <summary>A right and a wrong button, and their places.</summary>
    public Button? click_right, click_error;
    public float click1x, click1y, click2x, click2y;

    public SoundSource? errorAudio, rightAudio;
    public TimeLineControl.Role[] roles = [];

    /// <summary>With <see cref="PausingClip.nextScene"/>: this scene follows, and the part is not completed.</summary>
    public string nextSceneName = "";

    /// <summary>A note for the author.</summary>
    public SceneObject? gameover;

    public Timeline? director { get; private set; }
    public bool isRight { get; private set; }

    public void startRoles() => Array.ForEach(roles, static role => role.Start());

    public void endRoles() => Array.ForEach(roles, static role => role.End());

    /// <param name="isRight">The answer was the right one.</param>
    /// <param name="btnTrim">The number that was pressed, if any.</param>
    public void onButtonClick(bool isRight, string btnTrim)
    {
        if (nextScene)
            Leave();
        else if (isRight)
            OnRight();
        else
            OnWrong(btnTrim);
    }

    public void OnRight()
    {
        isRight = true;
        errorAudio?.Stop();
        rightAudio?.Play();
        SetClickActive(false);
        director?.Play();
        endRoles();
    }

    public void OnWrong(string btnTrim)
    {
        LevelManager.Instance?.GetWrong(rightNum.Trim(), btnTrim);
        errorAudio?.PlayFrom(0);
        click_nums?.Get<Timeline>()?.Restart(); // so that its reminder does not come in between
        if ((click_nums?.Find(btnTrim) ?? click_error?.Object) is not { } button)
            return;
        Engine.Current.Motions.CompleteAll(button);
        button.Shake(10, 1);
    }

    /// <summary>Shows or hides all that can be chosen.</summary>
    public void SetClickActive(bool isShow)
    {
        setActive(click_nums, isShow);
        setActive(click_right?.Object, isShow);
        setActive(click_error?.Object, isShow);
    }

    public static void setActive(SceneObject? obj, bool isShow) => obj?.Visible = isShow;

    protected override void Arrive()
    {
        (director, isRight) = (Story, false);
        startRoles();
        errorAudio?.Pause();
        if (nextScene && click_right == null)
            Leave();
        if (nextWorld)
            WayOn.CompleteAndGoHome();
        Offer(click_right, click1x, click1y, () => onButtonClick(isRight: true, ""));
        Offer(click_error, click2x, click2y, () => onButtonClick(isRight: false, ""));
        setActive(click_nums, true);
        foreach (var key in click_nums?.Children ?? [])
            if (key.Get<Button>() is { } button)
                Listen(button, () => Choose(key.Name.Trim()));
    }

    protected override void ComeBack() => endRoles();

    private void Choose(string number)
    {
        if (!isRight)
            onButtonClick(number == rightNum.Trim(), number);
    }

    private void Leave()
    {
        if (nextSceneName == "")
            WayOn.ToNextPart();
        else
            ToolKit.nextSceneName(nextSceneName);
    }
}
