namespace Zuzu;

/// <content>Serves the notices whose turn it is.</content>
public sealed partial class MainPageUI
{
    /// <summary>The notice is served in the usual order.</summary>
    private bool isLoop;

    /// <summary>Begins a notice, or ends it at once when there is nothing to show.</summary>
    public bool BeginTipMessage(BaseMessage message)
    {
        var notice = (MainPageTipBeginMessage)message;
        isLoop = notice.IsLoop;
        U.Log("BeginTipMessage----" + notice.TipName);
        switch (notice.TipName)
        {
            case "隐私政策": InitAgreement_Tip(); break;
            case "阶段选择": ShowTrueStageUI(); break;
            case "新手引导": ShowNewGuide(); break;
            case var _ when !MainManager.Instance.isUpdateOver: maskLucency.Visible = false; break;
            case "课程已兑换": ShowExchangeTip(isLoop); break;
            case PrivilegeMgr.Notice when _openPrivilege.Object.Visible: break; // the button serves it
            case Get_StudyAwardTip.Notice: ShowGet_StudyAwardTip(FromQueue); break;
            case "课程引导": GuideClass(); break;
            case "引导体验章节": GuideClickSection(DataManager.WholeApp); break;
            case "AI课激活提醒": ShowHaveNewClass_scheduleTip(); break;
            case ContestNotice: GuidePKGameTip(); break;
            case DivaZavTip.Turn: break;
            case "小红花奖励": NewFlowerAwarkTip(); break;
            case FastOpenNotice: FastOpen(); break;
            case PraiseNotice: ShowGoodTeacherUI(); break;
            case "首页引导": ShowMianGudie(); break;
            case PrivilegeMgr.Notice or "升级奖励提醒弹窗" or "1元上新特惠提醒" or "优惠券专享": EndNotice(notice.TipName); break;
        }
        return true;
    }

    private static void EndNotice(string name) => Nimbo_Messager.Instance.TriggerMessage(new MainPageTipEndMessage(name));
}
