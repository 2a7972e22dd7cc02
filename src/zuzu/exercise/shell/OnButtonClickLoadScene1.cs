using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Leaves the lesson for the menu, and writes down when the child was in it.</summary>
public sealed class OnButtonClickLoadScene1 : OnButtonClick
{
    /// <summary>Stands for the menu that the child came from.</summary>
    private const string LastMenu = "MainWorlds";

    public string SceneName = LastMenu;

    private string? part;
    private bool wasPaused;

    public override void OnClick()
    {
        if (SceneName == LastMenu)
        {
            GlobalFunManager.isPartToWorld |= HomeCourseDataManger.Instance.curr_class_type != CourseType.TrialClass;
            SceneName = Global.setting.lastMenuSceneName;
        }
        ToolKit.nextSceneName(SceneName);
    }

    protected override void OnCreated()
    {
        if (HomeCourseDataManger.Instance.IsTestChosen)
            MakeWayForChapterTest();
        if (SceneName != LastMenu)
            Object.Need<Group>().Opacity = 0;
        part = GameManager.Instance?.Levels.Selected?.number.ToString(CultureInfo.InvariantCulture);
        Write(AnswersType.startTolearn);
        if (SceneName == LastMenu && GameManager.Instance is { Worlds.Selected: { } lesson, Levels.Selected: CustomLevel selected })
        {
            selected.Watched = true;
            if (ToolKit.PartShowType != LevelAbType.Monster)
            {
                Global.setting.LastIntoWorldNumber = lesson.number;
                Global.setting.LastIntoLevel = selected.firstscenename;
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

    /// <summary>The test of a chapter is a script with buttons of its own: the page that these stand on goes, and the script's comes.</summary>
    private void MakeWayForChapterTest()
    {
        Object.Parent?.Parent?.Visible = false;
        Scenes.Roots.FirstOrDefault(root => root.Scene == Object.Scene && root.Get<Nimbo_LuaBehaviour2>() != null)?.Visible = true;
    }

    /// <summary>Always of the part that this scene plays: when it ends, the next one may be selected already.</summary>
    private void Write(AnswersType what)
    {
        if (DataManager.Instance1 is not { } data || part == null)
            return;
        data.SaveAnswersError(part, "", "", what);
        data.PostUserLogNew();
    }
}
