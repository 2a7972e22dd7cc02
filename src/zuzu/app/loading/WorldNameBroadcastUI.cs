using Stage;

namespace Zuzu;

/// <summary>Shows and speaks the title of a lesson while the lesson loads, and flies away when the lesson is there.</summary>
public sealed class WorldNameBroadcastUI : SingleFrameworkWithTemplate<WorldNameBroadcastUI>
{
    private const double Opening = 0.5;
    private const double CloudsClose = 0.88;
    private const double CloudsOpen = 2.3;

    /// <summary>A lesson that is here already does not wait longer for its spoken title.</summary>
    private const double TitlePatience = 4;

    [Child("UI")] private SceneObject obj_ui = null!;
    [Child("UI/Sign/Text_Name")] private Label Text_Name = null!;
    [Child("UI/Sign/Text_NewName")] private Label Text_NewName = null!;
    [Child("Clouds")] private Puppet yun = null!;
    [Child("LoadingText")] private Label LoadingText = null!;

    private Clip? loadaudio;
    private bool isTitleKnown;
    private bool isLeaving;
    private int f_count;

    public override void Init()
    {
        Global.needWorldNameBroadcast = false;
        SetBroadcastData((CustomWorld)GameManager.Instance!.Worlds.Selected!);
        Engine.Motions.Repeat(0, 1, RepeatText).OwnedBy(this);
        Engine.Start(Broadcast(), this);
    }

    public override void hide() => Object.Remove();

    /// <summary>Takes the cover away.</summary>
    public void RemoveTheCover()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        obj_ui.Visible = LoadingText.Object.Visible = false;
        yun.Play("1");
        this.Later(CloudsOpen, Object.Remove);
    }

    /// <summary>The number and name of a lesson, then its story; challenges and tests have one line.</summary>
    private static (string Name, string Story) TitleOf(CustomWorld lesson)
    {
        var course = HomeCourseDataManger.Instance;
        var isOlder = course.curr_class_type == CourseType.OldPackage;
        if (isOlder && ToolKit.PartShowType == LevelAbType.Monster)
            return ("", $"第{Global.setting.MonsterIndex + 1}节  挑战学习");
        if (!isOlder && course.curr_class_type != CourseType.Free)
        {
            if (course.worldisGSW(lesson.id))
                return ("", $"第{course.GetGSWIndexByWorldId(lesson.id)}节  挑战内容");
            if (course.worldisZJCP(lesson.id))
                return ("", lesson.name);
        }
        return ($"第{DataManager.Instance.GetMainIndex(lesson.number)}节  {lesson.name}", lesson.storyname);
    }

    private void SetBroadcastData(CustomWorld lesson)
    {
        (Text_Name.Text, Text_NewName.Text) = TitleOf(lesson);
        FreeCourse.Count(lesson.number);
        if (ToolKit.PartShowType == LevelAbType.Monster)
            isTitleKnown = true;
        else
            LessonTitle.Load(lesson.worldsoundfile, lesson.id, title =>
            {
                loadaudio = title;
                isTitleKnown = true;
            });
    }

    private IEnumerator<Wait> Broadcast()
    {
        yield return Wait.RealSeconds(Opening);
        var patienceEnds = Clock.RealTime + TitlePatience;
        yield return Wait.Until(() => isTitleKnown || Clock.RealTime > patienceEnds);
        if (loadaudio != null)
        {
            AudioManager.Instance.PlayAudio(loadaudio, AudioUIType.basics, 1);
            yield return Wait.For(loadaudio);
        }
        yun.Object.Visible = true;
        yun.Play("2").Queue("3", loop: true);
        yield return Wait.RealSeconds(CloudsClose);
        yield return Wait.Seconds(0.2);
        newloading.HandOff();
        yield return Wait.Until(() => Scenes.Active.Name == ToolKit.loadName);
        RemoveTheCover();
    }

    private void RepeatText() => LoadingText.Text = "加载中" + new string('.', f_count++ % 3 + 1);
}
