using Stage;

namespace Zuzu;

/// <content>The pause, the offer to come back after a wrong answer, and the end.</content>
public sealed partial class OX_UIMgr
{
    private const float TipSeconds = 1.5f;

    [Child("Canvas_UI/BtnBack")] private Button back = null!;
    [Child("Canvas_UI/Return_panple")] private QuitDialog pausePanel = null!;
    [Child("Canvas_UI/WeChat_panple")] private QuitDialog revivePanel = null!;
    [Child("Canvas_UI/GameOverPanel")] private EndPanel endPanel = null!;

    private OXGameType reached;

    /// <summary>The run has come to a state; under the pause panel that counts once the child goes on.</summary>
    public void Reach(OXGameType state)
    {
        reached = state;
        OX_GlobalData.NowGameStateType = pausePanel.Object.Visible ? OXGameType.pause : state;
    }

    public void OnBtnBackClick()
    {
        PlayEffectClip(RunnerSound.Key);
        pausePanel.Open();
        Reach(reached);
        OX_RedEnvelope.Instance.PauseTimeDown(true);
    }

    public void OnContinueBtnClick()
    {
        Close(pausePanel);
        Reach(reached);
        OX_RedEnvelope.Instance.PauseTimeDown(false);
    }

    public void OnExitBtnClick()
    {
        PlayEffectClip(RunnerSound.Key);
        OX_SceneMgr.Instance.GameOver();
    }

    public void ShowWeChatPanel() => revivePanel.Open();

    public void OnClickWeChatCancel()
    {
        Close(revivePanel);
        GameOver(false);
    }

    /// <summary>The child comes back however the share ends.</summary>
    public void OnClickWeChatShare()
    {
        if (!ThirdPartyTool.Instance.CanShare)
        {
            ShowTip.Instance.ShowMessageDelayHide("您还没有安装微信", TipSeconds);
            return;
        }
        if (OX_ZTestConfig.Instance.IsNeedShare && Child.WrongCount <= OX_GlobalData.canShareCount)
            ShareTask(ShareTarget.Chat);
        Close(revivePanel);
        Child.RoleRebirth(OX_SceneMgr.Instance.CutQuestion);
    }

    public void ShareTask(ShareTarget plantform) => ThirdPartyTool.Instance.ShareWebpageContent(plantform, LC_Invite.Page,
        static worked => ShareManager.TellIfFailed(ShareService.StateOf(worked)));

    public void GameOver(bool _isVictory)
    {
        Reach(_isVictory ? OXGameType.victory : OXGameType.defeated);
        music.Stop();
        PlayEffectClip(_isVictory ? OxHudSound.Won : OxHudSound.Lost);
        endPanel.Show(_isVictory);
        OxQuiz.Decide(Child.roleEnvelopeInfo);
    }

    private void WirePanels()
    {
        back.Clicked.Add(OnBtnBackClick);
        pausePanel.Stayed.Add(OnContinueBtnClick);
        pausePanel.Left.Add(OnExitBtnClick);
        revivePanel.Stayed.Add(OnClickWeChatShare);
        revivePanel.Left.Add(OnClickWeChatCancel);
        endPanel.Continued.Add(OX_SceneMgr.Instance.GameOver);
    }

    private void Close(QuitDialog panel)
    {
        PlayEffectClip(RunnerSound.Key);
        panel.CloseNow();
    }
}
