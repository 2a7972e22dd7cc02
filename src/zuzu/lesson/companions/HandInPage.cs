using Stage;

namespace Zuzu;

/// <summary>
/// A page on which the child hands something in. That gives energy at once, or in newer courses when it is first shared.
/// </summary>
public abstract class HandInPage<T> : CompanionPage<T> where T : HandInPage<T>
{
    /// <summary>Where the buttons of the share panel stand.</summary>
    protected const float ButtonsY = -312;

    // the lines in clips: before and after the energy is read aloud, and for work that is handed in again or not shared yet
    protected const int BeforeEnergyLine = 0, AfterEnergyLine = 1, HandedInLine = 2, ShareItLine = 4;

    private static readonly string[] EnergyDisplay = ["bar", "bar1", "energy", "t_get", "t_all"];

    public SoundSource audioSource = null!;
    public Animator voice_animator_teacher = null!;
    public List<Clip> clips = [];

    /// <summary>The first one is said in place of lines about sharing, when that is switched off.</summary>
    public List<Clip> sh_clips = [];

    [Child("btn_share")] protected Button Btn_Share = null!;
    [Child("share")] protected SceneObject _obj_share = null!;
    [Child("share/btn_left")] protected SceneObject btn_left = null!;
    [Child("share/btn_right")] protected SceneObject btn_right = null!;

    private bool isReadingEnergy;

    /// <summary>What this part of the lesson gives.</summary>
    public int energy_count { get; protected set; }

    /// <summary>What the page shows is what was handed in.</summary>
    public bool isUpload { get; protected set; }

    private protected PageVoice Voice { get; set; } = null!;

    /// <summary>What was earned, then what can be.</summary>
    protected abstract SceneObject EnergyCounter { get; }

    protected abstract SceneObject MomentsButton { get; }

    protected abstract bool IsShared { get; set; }

    /// <summary>How the school calls the share of this page.</summary>
    protected abstract int EnergyType { get; }

    public void SetEnergyTxt(int energy_num) =>
        EnergyCounter.Children[0].Get<Label>()!.Text = $"能量 <color=#FF7B9CFF>{energy_num}</color>";

    /// <summary>Lays the page out for a course in which sharing gives the energy.</summary>
    public virtual void InitNewAI()
    {
        energy_count = Lesson.share_energy_count;
        EnergyCounter.Children[1].Get<Label>()!.Text = $"/{energy_count}";
        foreach (var name in EnergyDisplay)
            _obj_share.Find($"bg/{name}")!.Visible = false;
        MomentsButton.Visible = CanShare;
        ShowShareState();
    }

    /// <summary>Praises the child, and reads its energy aloud.</summary>
    public void PlayAudio() => Voice.Play(clips[BeforeEnergyLine], () =>
    {
        isReadingEnergy = true;
        ToolKit.ReadNumber(energy_count, () =>
        {
            isReadingEnergy = false;
            if (Active)
                Voice.Play(clips[AfterEnergyLine]);
        });
    });

    public virtual void StopAudio()
    {
        Voice.Stop();
        if (!isReadingEnergy)
            return;
        isReadingEnergy = false;
        DataManager.Instance.StopReadNumber_New();
    }

    /// <summary>Keeps what was handed in, and lets the school count its energy now: the gifts are one tap away.</summary>
    protected static void KeepProgress()
    {
        PreferencesFactory.Save();
        DataManager.Instance.PostUserProgress();
    }

    /// <summary>Asks for the energy of the first share. When the school gives none, it is offered again.</summary>
    protected void CollectShareEnergy()
    {
        if (IsShared)
            return;
        IsShared = true;
        Lesson.AddEnergy(EnergyType, refused: ShowShareState);
        ShowShareState();
    }

    protected void ShowShareState()
    {
        SetEnergyTxt(IsShared ? energy_count : 0);
        Caption(Btn_Share.Object, IsShared ? "分享" : "分享+20");
        Caption(MomentsButton, IsShared ? "分享到朋友圈" : $"分享到朋友圈{energy_count}能量");
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        StopAudio();
    }
}
