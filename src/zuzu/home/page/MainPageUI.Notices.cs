using static Zuzu.HomeNotice;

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
            case Agreement: InitAgreement_Tip(); break;
            case Grade: ShowTrueStageUI(); break;
            case Doors: ShowNewGuide(); break;
            case var _ when !MainManager.Instance.isUpdateOver: maskLucency.Visible = false; break;
            case NewCourse: ShowExchangeTip(isLoop); break;
            case Privilege when _openPrivilege.Object.Visible: break; // the button serves it
            case Reward: ShowGet_StudyAwardTip(FromQueue); break;
            case Page: GuideClass(); break;
            case Trial: GuideClickSection(DataManager.WholeApp); break;
            case Plan: ShowHaveNewClass_scheduleTip(); break;
            case Contest: GuidePKGameTip(); break;
            case Race: break;
            case Flower: NewFlowerAwarkTip(); break;
            case WayIn: FastOpen(); break;
            case Praise: ShowGoodTeacherUI(); break;
            case NextLesson: ShowMianGudie(); break;
            case Privilege or LevelReward or Offer or Coupon: End(notice.TipName); break;
        }
        return true;
    }
}
