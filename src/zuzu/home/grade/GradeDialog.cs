using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Asks for the child's grade: it taps a picture, and then the big button.</summary>
/// <param name="line">What the mascot asks.</param>
public abstract class GradeDialog(string line) : Component
{
    private const double GlowTime = 3.3;
    private const double Shrinking = 0.5;

    /// <summary>The grade of the first button; they count on from there.</summary>
    private const int FirstGrade = -1;
    private const int MostGrades = 8;

    [Child("")] private Picture page = null!;
    [Child("zuzuicon")] private Puppet zuzuicon = null!;
    [Child("Button")] private Button confirm = null!;

    /// <summary>The grade that was tapped: 1 for the first at school, 0 and -1 for the years before.</summary>
    protected int intstage = FirstGrade;

    /// <summary>A grade was tapped.</summary>
    protected bool is_s;

    /// <summary>Makes the pictures answer, and shine for a moment.</summary>
    public void InitStageButton()
    {
        foreach (var (index, button) in Buttons.Index())
            button.Clicked.Set(() =>
            {
                Glow(false);
                confirm.Get<Shine>()!.Enabled = false;
                intstage = index + FirstGrade;
                InitTrueStage();
            });
        confirm.Clicked.Set(CloseStageUI);
        Glow(true);
        this.Later(GlowTime, () => Glow(false));
    }

    /// <summary>Marks the grade that was tapped.</summary>
    public void InitTrueStage()
    {
        is_s = true;
        foreach (var (index, button) in Buttons.Index())
            Find(button.Object.Name + "_S")!.Visible = index + FirstGrade == intstage;
        Speak($"grade{intstage - FirstGrade + 1}");
        zuzuicon.Play("happy").Queue("idle", loop: true);
    }

    /// <summary>Takes the grade over and goes away; without one it only says what to do.</summary>
    public void CloseStageUI()
    {
        if (!is_s)
        {
            ShowTip.Instance.ShowMessageDelayHide("点击头像选择学习阶段吧！");
            Say("choose");
            return;
        }
        confirm.Clicked.Clear(); // it can be pressed while it shrinks
        Store();
        DataManager.Instance.Save2SUserStage(intstage);
        page.Ink = SKColors.White.WithAlpha(3);
        Object.ScaleTo(0, Shrinking);
        Engine.Motions.Call(Shrinking, () => Object.Visible = false);
        MainPageUI.Inst?.OnStageClose();
        Nimbo_Messager.Instance.TriggerMessage(new MessageCallBack("study_stage"));
        PreferencesFactory.Save();
    }

    /// <summary>Writes what follows from the grade.</summary>
    protected abstract void Store();

    protected void Begin()
    {
        Say(line);
        InitStageButton();
    }

    /// <param name="grade">The grade that the child is in.</param>
    /// <param name="stage">The one whose course it gets.</param>
    /// <param name="remembered">What a later question begins from.</param>
    protected static void Store(string grade, string stage, string remembered)
    {
        var user = Global.userInfo;
        user.TrueStudyStage = grade;
        user.StudyStage = stage;
        user.FirstStudyStage = grade;
        user.OldPlayerStudyStage = remembered;
    }

    private IEnumerable<Button> Buttons =>
        Enumerable.Range(1, MostGrades).Select(number => Object.Find<Button>($"Button_{number}")).TakeWhile(static button => button != null)!;

    private void Glow(bool shines)
    {
        foreach (var button in Buttons)
            button.Get<Shine>()!.Enabled = shines;
    }

    private void Say(string words)
    {
        Speak(words);
        zuzuicon.Talk("1talk");
    }

    /// <summary>A new line ends the one before.</summary>
    private void Speak(string words) => this.Say(Library.Clip("voice/SetTrueGrade/" + words));
}
