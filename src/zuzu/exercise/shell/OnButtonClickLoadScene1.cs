using System.Globalization;

namespace Zuzu;

/// <summary>Leaves the lesson for the menu, and writes down when the child was in it.</summary>
public sealed class OnButtonClickLoadScene1 : OnButtonClick
{
    /// <summary>Stands for the menu that the child came from.</summary>
    private const string LastMenu = "MainWorlds";

    public string SceneName = LastMenu;

    private bool wasPaused;

    public override void OnClick()
    {
        if (SceneName == LastMenu)
        {
            GlobalFunManager.isPartToWorld |= HomeCourseDataManger.Instance.curr_class_type != 0;
            SceneName = Global.setting.lastMenuSceneName;
        }
        ToolKit.nextSceneName(SceneName);
    }

    protected override void OnCreated()
    {
        Write(AnswersType.startTolearn);
        if (SceneName == LastMenu && GameManager.Instance is { Worlds.Selected: { } lesson, Levels.Selected: CustomLevel part })
        {
            part.Watched = true;
            if (ToolKit.PartShowType != LevelAbType.Monster)
            {
                Global.setting.LastIntoWorldNumber = lesson.number;
                Global.setting.LastIntoLevel = part.firstscenename;
            }
        }
        Global.BeginPager("学习场景");
    }

    protected override void OnRemoved() => Write(AnswersType.endTolearn);

    protected override void OnPause(bool paused)
    {
        if (paused || wasPaused)
            Write(paused ? AnswersType.endTolearn : AnswersType.startTolearn);
        wasPaused |= paused;
    }

    private static void Write(AnswersType what)
    {
        if (DataManager.Instance1 is not { } data || GameManager.Instance?.Levels.Selected is not { } part)
            return;
        data.SaveAnswersError(part.number.ToString(CultureInfo.InvariantCulture), "", "", what);
        data.PostUserLogNew();
    }
}
