using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The hall as an edition for the first grade has it: a way to the race stands beside the way back.</content>
public sealed partial class LC_GameHall
{
    private static readonly Vector2 CardShift = new(-140, 0);

    [Child("LC_GameHall/FIRST_GRADE")] private SceneObject FIRST_GRADE = null!;
    [Child("LC_GameHall/FIRST_GRADE/btn_back")] private SceneObject FIRST_GRADE_btn_back = null!;
    [Child("LC_GameHall/FIRST_GRADE/btn_race")] private SceneObject FIRST_GRADE_btn_race = null!;

    public void InitFirstGrade()
    {
        Show();
        FIRST_GRADE_btn_race.Visible = isUpdateOver && Client.IsRaceShow;
        if (FIRST_GRADE.Visible)
            return;
        trans_userinfo.At += CardShift;
        btn_BackWorlds.Visible = false;
        FIRST_GRADE.Visible = true;
        FIRST_GRADE_btn_back.OnPress(Btn_back_onClick);
        FIRST_GRADE_btn_race.OnPress(GoToRace);
    }

    /// <summary>Called on the way to the race, for a patch to fill.</summary>
    public void OpenRaceHall()
    {
    }

    private void GoToRace()
    {
        var wasShown = LC_RaceHall.isSimpleShow();
        OpenRaceHall();
        Hide();
        LC_DailyTasks.Inst?.PutAway();
        LC_RaceHall.Open();
        if (!wasShown)
            Bus.TriggerMessage(new Msg_GetDivazavRace());
    }
}
