using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The lock over a cover, with what it has to say, and the countdowns.</content>
public sealed partial class LC_RaceSign
{
    private const string Locks = "raceStep/lock/";
    private const string raceCountdownStr = "比赛<color=#C63EFFFF>{0}小时{1}分{2}秒</color>后开始";
    private const string timeTip1 = "您的比赛时段是<color=#C63EFFFF>{0}-{1}</color>场";
    private const string timeTip2 = "请于{0}在ClassIn候场";
    private const string timeTip3 = "您的classin赛场为<color=#C63EFFFF>{0}</color>";
    private const string scoreTip = "第{0}名  {1}分  {2}", scoreTip2 = "{0}分  {1}", scoreTip3 = "恭喜你获得DivaZav全国总决赛{0}";

    private static readonly Vector2 lockAni_normel = Vector2.Zero, lockAni_tiem = new(0, 76), lockAni_over = new(0, -56);

    [Child("raceStep/lock")] private SceneObject obj_lock = null!;
    [Child("raceStep/Start")] private SceneObject startSign = null!;
    [Child(Locks + "lockAni")] private SceneObject obj_lockAni = null!;
    [Child(Locks + "lock1")] private SceneObject obj_lock1 = null!;
    [Child(Locks + "lock2")] private SceneObject obj_lock2 = null!;
    [Child(Locks + "lock3")] private SceneObject obj_lock3 = null!;
    [Child(Locks + "lock4")] private SceneObject obj_lock4 = null!;
    [Child(Locks + "lock5")] private SceneObject obj_lock5 = null!;
    [Child(Locks + "lockOut")] private SceneObject obj_lockOut = null!;
    [Child(Locks + "lockOver")] private SceneObject obj_lockOver = null!;
    [Child(Locks + "lock1/Text")] private Label txt_lock1Time = null!;
    [Child(Locks + "lock2/Slot")] private Label txt_lock2Time1 = null!;
    [Child(Locks + "lock2/Waiting")] private Label txt_lock2Time2 = null!;
    [Child(Locks + "lock2/Room")] private Label txt_lock2Time3 = null!;
    [Child(Locks + "lock3/Text")] private Label txt_lock3Score = null!;
    [Child(Locks + "lock4/Text")] private Label Text_lockTip = null!;
    [Child(Locks + "lock4/Hint")] private SceneObject Text_lockTip2 = null!;
    [Child(Locks + "lock5/Text")] private Label Text_lockTip3 = null!;

    private TextTimerTool? timer;
    private bool isRaceStartCountdown;

    /// <summary>Takes the place of the countdown that runs. At zero the school is asked again, which opens what is due.</summary>
    /// <param name="format">With places for hours, minutes and seconds.</param>
    public void StartCountdown(DateTime target, Label text, string format)
    {
        timer?.Stop();
        isRaceStartCountdown = false;
        text.Object.Parent!.Visible = true;
        timer = text.Object.Need<TextTimerTool>();
        timer.UpdateTimer_Text(string.Format(format, "[H]", "[m]", "[s]"), target, string.Format(format, 0, 0, 0), () =>
        {
            isRaceStartCountdown = false;
            timer.Stop();
            LC_GameHall.Inst?.GetUserInfo(null);
        });
        timer.UpdateTimer();
    }

    public void StopTimer()
    {
        timer?.Stop();
        obj_lock1.Visible = obj_lock2.Visible = false;
    }

    /// <summary>Locks the cover until a phase begins.</summary>
    public void StartTimerLock1(int phase)
    {
        Lock(lockAni_normel, "wait");
        StartCountdown(Race.PhaseStartTime[phase], txt_lock1Time, raceCountdownStr);
    }

    public void SetRace2TimeTip() => SetRaceTimeTip(Race.Race2_StartTime, Race.Race2_EndTime, Race.Race2_RoomName);

    public void SetRace3TimeTip() => SetRaceTimeTip(Race.Race3_StartTime, Race.Race3_EndTime, Race.Race3_RoomName);

    public void SetRaceTimeTip(DateTime? start, DateTime? end, string roomName)
    {
        (obj_lock2.Visible, obj_lockAni.LocalAt) = (true, lockAni_tiem);
        txt_lock2Time1.Text = string.Format(timeTip1, $"{start ?? default:HH:mm}", $"{end ?? default:HH:mm}");
        txt_lock2Time2.Text = string.Format(timeTip2, DudevoTipMgr.WaitingFrom(start ?? default));
        txt_lock2Time3.Text = string.Format(timeTip3, Label.Literal(roomName));
    }

    public void SetRace2Score() => ShowScore(Race.Race2_Rank < 1
        ? string.Format(scoreTip2, Race.Race2_Score, Race.GetRaceTimeStr(Race.Race2_Time))
        : string.Format(scoreTip, Race.Race2_Rank, Race.Race2_Score, Race.GetRaceTimeStr(Race.Race2_Time)));

    public void SetRace3Score() =>
        ShowScore(string.Format(scoreTip, Race.Race3_Rank, Race.Race3_Score, Race.GetRaceTimeStr(Race.Race3_Time)));

    private void ShowScore(string score) => (txt_lock3Score.Text, obj_lock3.Visible) = (score, true);

    private void Unlock()
    {
        obj_lock.ShowOnly(0);
        (obj_lock.Visible, Text_lockTip2.Visible, startSign.Visible) = (false, false, true);
        obj_lockAni.LocalAt = lockAni_normel;
    }

    /// <param name="line">What the mascot says of it.</param>
    /// <param name="reason">What is shown with the lock.</param>
    private void Lock(Vector2 at, string line, SceneObject? reason = null)
    {
        (obj_lock.Visible, obj_lockAni.LocalAt, startSign.Visible) = (true, at, false);
        reason?.Visible = true;
        Hall.Say(line);
    }

    private void LockUntil(DateTime opens, Action showSlot)
    {
        Lock(lockAni_normel, "wait");
        StartCountdown(opens, txt_lock1Time, raceCountdownStr);
        isRaceStartCountdown = true;
        showSlot();
    }

    /// <param name="time">0 for a child that has not run.</param>
    private void LockAsOver(float time, Action showScore)
    {
        Lock(lockAni_over, "over", obj_lockOver);
        if (time != 0)
            showScore();
    }

    private void LockWithoutSlot(string tip)
    {
        Lock(lockAni_normel, "no-slot", obj_lock4);
        Text_lockTip.Text = tip;
    }

    private void LockWithAward()
    {
        Lock(lockAni_over, "not-promoted", Race.RaceAward == "" ? obj_lockOut : obj_lock5);
        Text_lockTip3.Text = string.Format(scoreTip3, Label.Literal(Race.RaceAward));
    }
}
