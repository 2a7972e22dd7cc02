using Stage;

namespace Zuzu;

/// <summary>The gate of the park: it lies over the hall, and leads there or back home.</summary>
public sealed partial class LC_PKHall : SingleFrameworkWithTemplate<LC_PKHall>
{
    /// <summary>A child that comes back from a run has passed the gate by then.</summary>
    private const double SecondsToWelcome = 0.6;

    [Child("btn_back")] private Button btn_back = null!;
    [Child("Menu/Image_Game")] private Button Image_Game = null!;
    [Child("Menu/Image_Game/fingerGuide")] private SceneObject fingerGuide = null!;

    public Clip welcome = null!;

    public override void Init()
    {
        btn_back.Clicked.Add(OnBackMainPage);
        Image_Game.Clicked.Add(OpenGameHall);
        PreferencesFactory.SetFlag("lc.pkh");
        fingerGuide.Visible = LC_PersistentData.Instance is { Guide: 0, Guide_Niu: 0 } && PreferencesFactory.GetInt("lc.e") == 0;
    }

    public void OnBackMainPage() => MainPageUI.LoadNextScene("MainPage");

    protected override void OnShown()
    {
        LC_TopAmountBar.Inst?.Hide();
        Engine.Start(Welcome(), this);
    }

    protected override void OnHidden()
    {
        if (AudioManager.Instance1 is { } sounds && sounds.UIAudioSource.Clip == welcome)
            sounds.StopUIAudio();
    }

    private IEnumerator<Wait> Welcome()
    {
        yield return Wait.RealSeconds(SecondsToWelcome);
        if (!LC_InviePanel.isSimpleShow())
            AudioManager.Instance.PlayUIAudio(welcome);
    }

    private void OpenGameHall()
    {
        fingerGuide.Visible = false;
        hide();
        LC_PersistentData.Instance.IsFirstEnter();
        LC_TopAmountBar.Instance.Show();
        LC_GameHall.Instance.Show();
        LC_DailyTasks.Inst?.PutAway();
    }
}
