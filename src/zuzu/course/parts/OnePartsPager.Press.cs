namespace Zuzu;

/// <content>What the four cards do, and the way back.</content>
public sealed partial class OnePartsPager
{
    private const string LearnFirst = "请先完成AI互动学的学习";

    // the lines in clips
    private const int LearnFirstLine = 1;
    private const int ExplainFirstLine = 2;

    /// <summary>Opens a part, or says what comes before it.</summary>
    /// <param name="index">0 learn, 1 explain, 2 the report, 3 the book.</param>
    public void OnClick_item(int index)
    {
        if (isGuide)
            return;
        switch (index)
        {
            case 0: Open_item_1(); break;
            case 1 when Teacher_State == Part_State.Close: ShowTip.Instance.ShowMessageDelayHide(LearnFirst); break;
            case 2 when Report_State == Part_State.Close && Teacher_State != Part_State.Close: Refuse("请先完成“我是小老师”任务", ExplainFirstLine); break;
            case 2 when Report_State == Part_State.Close:
            case 3 when Book_State == Part_State.Close: Refuse(LearnFirst, LearnFirstLine); break;
            case 1: Open_item_2(); break;
            case 2: Open_item_3(); break;
            case 3: Open_item_4(); break;
        }
    }

    /// <summary>The list of parts for a lesson that was finished once, else the part that is due.</summary>
    public void Open_item_1()
    {
        audioSource.Stop();
        GameManager.Instance!.Levels = select_world.Levels!;
        FreeCourse.CountLearning();
        if (ToolKit.isWorldFirstPlay && !Global.IsGm())
        {
            GameHelper.Continue(select_world);
            return;
        }
        hide();
        AIClassPager.simpleShow(Object.Parent);
    }

    public void Button_Btn_BackWorlds_onClick()
    {
        if (isGuide)
            return;
        audioSource.Stop();
        LessonPage.Leave(toMonsterHouse: LessonPage.IsChallenge);
    }

    private void Refuse(string text, int line)
    {
        PlayAudio(line);
        ShowTip.Instance.ShowMessageDelayHide(text);
    }
}
