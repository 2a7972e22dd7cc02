namespace Zuzu;

/// <content>The way to the gifts, and what pages that give a course ask of the home page.</content>
public sealed partial class MainPageUI
{
    /// <summary>A course of the runner park has just been had: the next refresh shows the park's tab.</summary>
    public bool isfastopenpkshop { get; set; }

    public void OpenExchange()
    {
        AudioManager.Instance.PlayUIAudio(ListAudioControl.Instance.list_EffectsAudio[2]);
        ExChangeUI.simpleShow();
    }

    public void OpenRecommendPage() => btnRecommend.Select();

    /// <summary>Turns the class tab on, without what a tap on it does.</summary>
    public void TurnClassTabOn() => btnMain.isOn = true;
}
