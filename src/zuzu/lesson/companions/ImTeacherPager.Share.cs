using Stage;

namespace Zuzu;

/// <content>After a recording was handed in: the share panel, the medal of a week, and the way to other explanations.</content>
public sealed partial class ImTeacherPager
{
    private const int SharedBeforeLine = 3;
    private const double HintSeconds = 7;

    public SceneObject medalPanel = null!;
    public SceneObject btn_medalPanelShare = null!;

    [Child("Btn_GoodTeacher")] private Button Btn_GoodTeacher = null!;
    [Child("Btn_GoodTeacher/Tip")] private SceneObject hint = null!;
    [Child("Btn_GoodTeacher/Tip/audio0")] private SoundSource firstHint = null!;
    [Child("Btn_GoodTeacher/Tip/audio1")] private SoundSource laterHint = null!;
    [Child("share/btn_share")] private SceneObject btn_moments = null!;
    [Child("share/btn_Close")] private Button btn_Close = null!;

    /// <summary>Which hint is said: 1 after the lesson's first recording, 2 after a later one, 0 none.</summary>
    private int needtip;

    private Motion? hintEnd;

    protected override SceneObject MomentsButton => btn_moments;

    protected override bool IsShared { get => Lesson.IsSpeakShare; set => Lesson.IsSpeakShare = value; }

    protected override int EnergyType => OnePartsPager.ForExplanation;

    private static CompanionCard MedalCard => Lesson.IsFreelessons ? CompanionCard.Free : CompanionCard.Teacher;

    public override void InitNewAI()
    {
        base.InitNewAI();
        btn_right.Visible = false;
        OnPress(btn_moments, AddEnergy);
    }

    /// <summary>Finishes this part of the lesson and opens the report.</summary>
    public void OpenShare()
    {
        (finish.Visible, _btn_begin.Visible, _obj_share.Visible) = (false, true, true);
        if (!Lesson.IsNewAIClass)
            SetEnergyTxt(Lesson.Select_world.ImTeacherEnergy = energy_count);
        (Lesson.Teacher_State, Lesson.Report_State) = (Part_State.Finish, Part_State.Open);
        Lesson.SetContentItemUI();
        KeepProgress();
        var isToShare = Lesson.IsNewAIClass && !IsShared;
        if (isToShare)
            Lesson.Btn_GoodTeacher.Object.Visible = Btn_Share.Object.Visible = true;
        StopAudio();
        Voice.Play(clips[isToShare ? ShareItLine : Lesson.IsNewAIClass ? SharedBeforeLine : HandedInLine]);
    }

    public void CloseShare()
    {
        _obj_share.Visible = false;
        StopPlay();
        OpenPlanFinish();
    }

    public void Btn_Share_onClick()
    {
        GameSounds.Tap();
        ShareCard(ShareTarget.Chat);
    }

    public void Btn_Next_onClick()
    {
        GameSounds.Tap();
        _obj_share.Visible = false;
        hide();
        ReportPager.simpleShow(Object.Parent);
    }

    /// <summary>Shares to Moments; the first time that gives energy, however the share ends.</summary>
    public void AddEnergy()
    {
        CollectShareEnergy();
        GameSounds.Tap();
        ShareCard(ShareTarget.Moments);
    }

    public void ShareCard(ShareTarget platform) => Share(CompanionCard.OfCourse, platform);

    /// <summary>The medal when this lesson ends a week; else a hint at what there is to listen to.</summary>
    public void OpenPlanFinish()
    {
        if (IsWeekPlanLastLesson())
        {
            medalPanel.Visible = true;
            MedalCard.Fill();
        }
        else
            ShowHint(Lesson.IsNewAIClass);
    }

    /// <summary>True only once for a lesson, see <see cref="IsWeekPlanShow"/>.</summary>
    public bool IsWeekPlanLastLesson() => HomeCourseDataManger.Instance.EndsWeek(Lesson.Select_world.number) && IsWeekPlanShow();

    /// <summary>Whether the medal of this lesson has never been offered; from now on it has.</summary>
    public bool IsWeekPlanShow()
    {
        var key = $"{Lesson.Select_world.number}.{Global.userInfo.CurrentClassId}ms";
        if (PreferencesFactory.GetBool(key))
            return false;
        PreferencesFactory.SetBool(key, true);
        return true;
    }

    public void CloseMedal()
    {
        medalPanel.Visible = false;
        DestroyCardShdre();
    }

    /// <summary>Lets the little teacher's card go, and shows the hint.</summary>
    public void DestroyCardShdre()
    {
        if (!NewAICardShareUI.isSimpleShow())
            return;
        ShowHint(true);
        NewAICardShareUI.Instance.Object.Remove();
    }

    private void BindSharePanel()
    {
        NameChat(btn_left);
        OnPress(btn_left, Btn_Share_onClick);
        OnPress(btn_right, Btn_Next_onClick);
        OnPress(btn_medalPanelShare, () => Share(MedalCard, ShareTarget.Chat, needsCounts: !Lesson.IsFreelessons));
        btn_Close.Clicked.Add(CloseShare);
        Btn_Share.Clicked.Add(() =>
        {
            ShareCard(ShareTarget.Moments);
            CollectShareEnergy();
        });
        Btn_GoodTeacher.Clicked.Add(OpenExplanations);
        if (CanShare)
            return;
        btn_left.Visible = _obj_share.Find("bg/Text")!.Visible = false;
        btn_right.LocalAt = new(0, ButtonsY);
        clips[HandedInLine] = clips[SharedBeforeLine] = sh_clips[0];
    }

    /// <summary>Not during a take, which would go on unseen behind the web page.</summary>
    private void OpenExplanations()
    {
        if (isRecording)
            return;
        StopAudio();
        Lesson.OpenExplanations();
    }

    private void ShowHint(bool withButton)
    {
        HideHint();
        Btn_GoodTeacher.Object.Visible = withButton;
        (hint.Visible, firstHint.Object.Visible, laterHint.Object.Visible) = (true, needtip == 1, needtip == 2);
        hintEnd = Engine.Motions.Call(HintSeconds, HideHint);
    }

    private void HideHint()
    {
        hintEnd?.Kill();
        hint.Visible = firstHint.Object.Visible = laterHint.Object.Visible = false;
    }

    private void SwitchOffGoodTeacher()
    {
        Btn_GoodTeacher.Object.Scale = new(0);
        firstHint.Mute = laterHint.Mute = true;
    }
}
