using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Sets study time, rest and night with buttons, each named by its minutes.</summary>
public sealed class RestSetting : Component
{
    /// <summary>The button that switches the limit off.</summary>
    private const string NoLimit = "100";

    [Child("learn_time")] private SceneObject learn_time = null!;
    [Child("rest_time")] private SceneObject rest_time = null!;
    [Child("TimeManager")] private TimePicker TimeManager = null!;
    [Child("btn_sleep_time")] private Button btn_sleep_time = null!;
    [Child("btn_sleep_time/Text")] private Label txt_sleep_time = null!;

    private static UserSetting Setting => Global.setting;

    /// <summary>Marks the stored choices.</summary>
    public void InitUI()
    {
        Mark(learn_time, Setting.LimitsStudy ? Minutes(Setting.StudyTime) : NoLimit);
        Mark(rest_time, Minutes(Setting.RectTime));
    }

    public void OnClickLearnBtn(SceneObject btn)
    {
        Setting.isSetStudyTime = btn.Name != NoLimit;
        if (Setting.isSetStudyTime)
            Setting.StudyTime = Seconds(btn);
        PreferencesFactory.Save();
        InitUI();
    }

    public void OnClickRestBtn(SceneObject btn)
    {
        if (Setting.RectTime == Seconds(btn))
            return;
        Setting.RectTime = Seconds(btn);
        PreferencesFactory.Save();
        InitUI();
    }

    /// <summary>A time that has passed today is refused.</summary>
    public void SetSleepTime(int hour, int minute)
    {
        var night = new NightRule(hour, minute);
        if (night.Number < new NightRule(Clock.Now.Hour, Clock.Now.Minute).Number)
        {
            ShowTip.Instance.ShowMessageDelayHide("早于上课时间，请重新选择！");
            return;
        }
        NightRule.Stored = night;
        PreferencesFactory.Save();
        txt_sleep_time.Text = night.ToString();
    }

    protected override void OnFirstFrame()
    {
        Bind(learn_time, OnClickLearnBtn);
        Bind(rest_time, OnClickRestBtn);
        btn_sleep_time.Clicked.Add(() => TimeManager.Ask(NightRule.Stored, SetSleepTime));
        txt_sleep_time.Text = NightRule.Stored.ToString();
        InitUI();
    }

    private static int Seconds(SceneObject button) => int.Parse(button.Name, CultureInfo.InvariantCulture) * 60;

    private static string Minutes(float seconds) => (seconds / 60).ToString(CultureInfo.InvariantCulture);

    private static void Bind(SceneObject group, Action<SceneObject> pressed)
    {
        foreach (var button in group.Children)
            button.Get<Button>()!.Clicked.Add(() => pressed(button));
    }

    private static void Mark(SceneObject group, string name)
    {
        foreach (var button in group.Children)
            button.Find("select")!.Visible = button.Name == name;
    }
}
