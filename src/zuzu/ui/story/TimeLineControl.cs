using Stage;

namespace Zuzu;

/// <summary>Stops the story for a tap, for an exercise in a box, or at its end; meanwhile its roles keep moving.</summary>
public sealed class TimeLineControl : PausingClip
{
    private const double RestSeconds = 30, RippleSeconds = 1.5;

    private Motion? goingOn;

    /// <summary>A second timeline that stops and goes on with the first.</summary>
    public SceneObject? ftimeline;

    /// <summary>Shown at the stop; whatever is in it plays the story on.</summary>
    public SceneObject? box;

    /// <summary>The end object, shown at the stop.</summary>
    public SceneObject? other;

    /// <summary>Shown when the part has been completed here.</summary>
    public SceneObject? continuePanel;

    /// <summary>Notes for the author.</summary>
    public SceneObject? movie, monster;
    public string nextSceneName = "";

    /// <summary>Shown at the stop, at this place; a tap on it goes on.</summary>
    public Button? click;
    public float clickx, clicky;

    /// <summary>A button of the scene that calls <see cref="onMonsterClick"/>.</summary>
    public Button? monsterClick;

    public Role[] roles = [];

    /// <summary>The roles are not started at the stop.</summary>
    public bool isEndRoles;

    /// <summary>Silent while the story waits.</summary>
    public SoundSource? audio;

    public WaterWaveEffect? waterWaveEffect;

    /// <summary>Runs until the child has not tapped for so long that it counts as resting.</summary>
    public DelayedCall? OpenTimer { get; private set; }

    /// <summary>Somebody who moves while the story waits, and says what is said meanwhile.</summary>
    [Record]
    public sealed class Role
    {
        /// <summary>Lies over what the story lets a puppet do.</summary>
        private const int Track = 1;

        public SceneObject? role_object;

        /// <summary>A state of the object's animator, or else a clip of its puppet.</summary>
        public string role_controller = "";

        private Routine? acting;

        public void Start()
        {
            if (role_object.Live()?.Get<Animator>() is { } animator)
            {
                animator.Enabled = true;
                animator.Play(role_controller);
            }
            else if (role_object.Live()?.Get<Puppet>() is { } puppet)
                acting = Engine.Current.Start(Act(puppet), puppet);
        }

        public void End()
        {
            if (role_object.Live()?.Get<Animator>() is { } animator)
                animator.Enabled = false;
            else
                role_object.Live()?.Get<Puppet>()?.Stop(Track);
            acting?.Stop();
        }

        private IEnumerator<Wait> Act(Puppet puppet)
        {
            while (true)
            {
                var speaks = Engine.Current.IsSpoken;
                puppet.Play(speaks ? "talk" : role_controller, loop: true, Track);
                yield return Wait.Until(() => Engine.Current.IsSpoken != speaks);
            }
        }
    }

    public void startRoles() => Array.ForEach(roles, static role => role.Start());

    public void endRoles() => Array.ForEach(roles, static role => role.End());

    public void AddTimeLineCtrl() => GlobalFunManager.timeLineCtrl = this;

    /// <summary>The tap: the story goes on when the ripple has spread.</summary>
    public void onButtonClick()
    {
        var engine = Engine.Current;
        waterWaveEffect?.Enabled = true;
        waterWaveEffect?.ClickPoint(engine.Input.Primary.At / engine.Screen.Size);
        click?.Clicked.Clear();
        goingOn = engine.Motions.Call(waterWaveEffect == null ? 0 : RippleSeconds, () =>
        {
            waterWaveEffect?.Enabled = false;
            FunBtnClick();
            EndRest();
        });
        Global.timeLinePausedState = TimeLinePausedState.False;
    }

    /// <summary>Goes on at once.</summary>
    public void FunBtnClick()
    {
        if (nextScene)
        {
            WayOn.ToNextPart();
            return;
        }
        endRoles();
        audio?.Play();
        click?.Object.Visible = false;
        Story?.Play();
        ftimeline?.Get<Timeline>()?.Play();
    }

    /// <summary>Goes on to the challenge.</summary>
    public static void onMonsterClick() => WayOn.ToNextPart(toMonster: true);

    protected override void Arrive()
    {
        EndRest();
        ftimeline?.Get<Timeline>()?.Pause();
        if (!isEndRoles)
            startRoles();
        audio?.Pause();
        if (nextScene && click == null && box == null)
            WayOn.ToNextPart(WayOn.Part is { ismonster: true });
        if (nextWorld)
            CompletePart();
        if (click != null)
            AwaitTap();
        if (monsterClick != null)
            Listen(monsterClick, onMonsterClick);
        box?.Visible = true;
        if (other != null)
            ShowEnd(other);
    }

    protected override void ComeBack() => endRoles();

    /// <summary>A story that is skipped or left waits for nothing any more.</summary>
    protected override void OnEnd()
    {
        if (goingOn is { Running: true })
            waterWaveEffect.Live()?.Enabled = false;
        goingOn?.Kill();
        if (!flag)
        {
            EndRest();
            Global.timeLinePausedState = TimeLinePausedState.False;
        }
        base.OnEnd();
    }

    private void CompletePart()
    {
        WayOn.Complete();
        if (continuePanel != null)
            continuePanel.Visible = true;
        else if (other?.Get<IEndPanel>() == null)
            WayOn.Home();
    }

    private void AwaitTap()
    {
        Offer(click, clickx, clicky, onButtonClick);
        OpenTimer = Engine.Current.Motions.Call(RestSeconds, () => (Global.RestTimeSwitch, OpenTimer) = (true, null));
        Global.timeLinePausedState = TimeLinePausedState.Point;
    }

    private void ShowEnd(SceneObject end)
    {
        AddTimeLineCtrl();
        end.Visible = true;
        Global.timeLinePausedState = TimeLinePausedState.Other;
    }

    private void EndRest()
    {
        OpenTimer?.Kill();
        (Global.RestTimeSwitch, OpenTimer) = (false, null);
    }
}
