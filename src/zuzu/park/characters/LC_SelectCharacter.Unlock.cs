/*
 * Runs the purchase of a character: an offer in a panel, a parent's consent, the request to the
 * school, then the chance to share a card. A locked card's press leads to ShowBuyPanel and the buy
 * button to UnlockCharacter. Both a purchase and the free gift end in AskSchoolFor, which changes
 * the park's data and the energy when the school has answered. The panel's two layouts share one
 * figure, and the last bought id is kept for sharing until the child goes back.
 */
using Stage;

namespace Zuzu;

/// <content>A character is bought with energy, and may then be shown to others.</content>
public sealed partial class LC_SelectCharacter
{
    private const int None = -1;
    /// <summary>
    /// The price in energy, indexed by character id: character 2 costs 1500. It needs an entry for
    /// every card, since InitUI reads it by the card's position.
    /// </summary>
    private static readonly int[] unlock_energy = [0, 0, 1500, 3000, 5000];

    [Child("buyPanel")] private SceneObject m_tobj_buyPanel = null!;
    [Child("buyPanel/buy")] private SceneObject buyLayout = null!;
    [Child("buyPanel/buy/txt_energy")] private Label m_bP_txtBuyEnergy = null!;
    [Child("buyPanel/buy/skillInfo")] private LC_SkillInfo m_skillInfo = null!;
    [Child("buyPanel/buy/btn_buy")] private Button m_bP_btnBuy = null!;
    [Child("buyPanel/share")] private SceneObject shareLayout = null!;
    [Child("buyPanel/share/btn_shareWeChat")] private Button m_bP_btn_shareWeChat = null!;
    [Child("buyPanel/share/btn_shareQ")] private Button m_bP_btn_shareQ = null!;
    [Child("buyPanel/figure")] private SceneObject figurePlace = null!;
    [Child("buyPanel/figure/character")] private SceneObject m_bP_character = null!;
    [Child("buyPanel/figure/level_item")] private LC_LevelItem m_bP_levelItem = null!;

    private LC_Character? m_bP_LC_character;
    private int offered, m_lastUnlockId = None;

    /// <summary>Fetches the gift of a child who has signed up.</summary>
    public void CheckUnlockCharacterOne()
    {
        // Reached at each opening and refresh of the page, so signing up through LogIn brings the
        // gift at once; when it is unlocked, nothing more is asked.
        if (!Park.GetCharcterUnlock(GiftCharacter) && Global.userInfo.IsRegister)
            AskSchoolFor(GiftCharacter, null);
    }

    public void ShowBuyPanel(int characterID)
    {
        var cost = unlock_energy[characterID];
        if (Global.totalScore < cost)
        {
            LC_GameHall.Instance.ShowTip2Type(LC_ShowTipType.Energy);
            return;
        }
        CloseSkillTip();
        // Gives back the figure of an earlier offer and restores the buying layout, which a
        // finished purchase has replaced with the sharing one.
        HideBuyPanel();
        (offered, m_tobj_buyPanel.Visible) = (characterID, true);
        m_bP_txtBuyEnergy.Text = $"{cost}";
        m_bP_btnBuy.Object.Find<Label>("Text")!.Text = $"{cost} 兑换";
        m_bP_levelItem.InitItem(LC_LevelManager.Instance.GetBigLevelIsLevel(characterID));
        m_skillInfo.InitItem(characterID);
        m_bP_LC_character = Figures.Stand(m_bP_character, characterID, Child.sex);
    }

    public void HideBuyPanel()
    {
        m_tobj_buyPanel.Visible = false;
        LayOut(buyLayout);
        Figures.GiveBack(ref m_bP_LC_character);
    }

    /// <summary>Buys a character, if a parent agrees.</summary>
    public void UnlockCharacter(int characterID) => VerifyPager_New.Ask(() =>
    {
        var cost = unlock_energy[characterID];
        // Compared again here, because the energy may have changed since the panel was opened.
        if (Global.totalScore < cost)
        {
            ShowTip.Instance.ShowMessageDelayHide("能量不足");
            return;
        }
        AskSchoolFor(characterID, () =>
        {
            m_lastUnlockId = characterID;
            OpenShare();
        });
    });

    public void OpenShare() => LayOut(shareLayout);

    public void ShareW() => Share(ShareTarget.Moments);

    public void ShareQ() => Share(ShareTarget.QQ);

    /// <summary>Shares a card of the character that was bought on this visit.</summary>
    public void Share(ShareTarget platform)
    {
        // Stops at None (-1), which holds before a purchase and again after Btn_back_onClick.
        if (m_lastUnlockId <= 0)
            return;
        UM_Event();
        LC_CardShareUI.simpleShow(Object.Parent?.Parent);
        LC_CardShareUI.Instance.InitShareCharacter(m_lastUnlockId, path =>
        {
            // An empty path means there is no picture to send; the card page closes either way.
            if (path != "")
                NewShareTask(path, platform);
            LC_CardShareUI.Inst?.Close();
        });
    }

    public void NewShareTask(string imgPath, ShareTarget platform)
    {
        ShareCounts.DailyTask();
        ToolKit.UM_Event("fenxiangkapian");
        ThirdPartyTool.Instance.ShareImg2Wx(imgPath, platform, null);
    }

    public void UM_Event() => ShareCounts.Usage("pk_share_role");

    private void AskSchoolFor(int characterID, Action? then)
    {
        var cost = unlock_energy[characterID];
        // Character 3 sends amount 3000 and energy_used_type 4; the gift sends 0 and 2.
        LC_HttpMgr.Instance.PostUserUnlockCharacter(new() { ["amount"] = cost, ["energy_used_type"] = characterID + 1 }, () =>
        {
            Park.SetCharcterUnlock(characterID);
            if (cost != 0)
            {
                Global.totalScore -= cost;
                Nimbo_Messager.Instance.TriggerMessage(new Msg_UpateEnergyItem());
            }
            // The answer may come after the page is gone. The unlock and the price are booked by
            // then; what follows touches the page itself.
            if (Removed)
                return;
            select_items[characterID].UpdateItem();
            then?.Invoke();
        });
    }

    /// <summary>Each of the panel's two layouts says where the figure stands in it.</summary>
    private void LayOut(SceneObject layout)
    {
        (buyLayout.Visible, shareLayout.Visible) = (layout == buyLayout, layout == shareLayout);
        // Each layout must have a child named "feet", or this fails.
        figurePlace.At = layout.Find("feet")!.At;
    }
}
