/*
 * Shows one character as a card and turns what the child owns, has chosen and has reached into the
 * fitting button. UpdateItem derives all of this from the park's shared data, so the page calls it
 * again after a choice, an unlock or a login. Presses go to the LC_SelectCharacter above the card,
 * which stores the choice, opens the offer or asks for the login.
 */
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>The card of a character: its figure, its skills, and the button that says whether the child can have it.</summary>
public sealed class LC_SelectItem : LC_UpateItem
{
    /// <summary>
    /// Must equal the card's position in the page's list, because the page finds cards there by
    /// character id.
    /// </summary>
    public int character_id;

    /// <summary>What tints the skills while another character is chosen.</summary>
    public SKColor restingInk;

    [Child("character")] private SceneObject tobj_character = null!;
    [Child("skills")] private Picture m_imgSkills = null!;
    [Child("skills/places")] private SceneObject[] skillPlaces = [];
    [Child("table")] private SceneObject m_table = null!;
    [Child("btns/chosen")] private SceneObject chosenMark = null!;
    [Child("btns/select")] private SceneObject btn_select = null!;
    [Child("btns/unlock")] private SceneObject btn_unlock = null!;
    [Child("btns/lock")] private SceneObject btn_lock = null!;
    [Child("btns/login")] private SceneObject btn_login = null!;

    private LC_Character? m_character;

    public int CharacterId => character_id;
    public bool IsUnlock => Park.GetCharcterUnlock(character_id);
    public bool IsSelect => IsUnlock && Park.SelfInfo?.character == character_id;

    /// <summary>The child's rank is high enough for it.</summary>
    public bool CanUnlock => LC_LevelManager.Instance.RowOf(Park.SelfInfo?.level ?? 0).big_level >= character_id;

    private static LC_PersistentData Park => LC_PersistentData.Instance;
    private LC_SelectCharacter Page => Object.Above<LC_SelectCharacter>()!;

    public override void Init()
    {
        // UpdateItem calls this at each refresh. A second pass would add the press handlers again,
        // and the icons have already left the page's store.
        if (isInit)
            return;
        isInit = true;
        btn_select.OnPress(Btn_select_onClick);
        btn_unlock.OnPress(Btn_unlock_onClick);
        btn_lock.OnPress(Btn_CannotUnlock_onClick);
        btn_login.OnPress(Btn_login_onClick);
        var icons = LC_SkillInfo.SkillsOf(character_id).Select(skill => Page.skills.Find($"{skill.Sk_id}")).OfType<SceneObject>();
        // Pairs icons and places in order and stops at the shorter list, so an icon without a
        // place stays in the store.
        foreach (var (icon, place) in icons.Zip(skillPlaces))
        {
            icon.PutUnder(m_imgSkills.Object);
            icon.At = place.At;
            // SetSkillTip parses the icon's name as the skill id, so the name has to remain that
            // number.
            icon.OnPress(() => Page.SetSkillTip(character_id, icon));
        }
    }

    /// <param name="title">Of the rank that it needs.</param>
    public void InitItem(int cost, string title)
    {
        btn_unlock.Find<Label>("Text")!.Text = $"{cost} 解锁";
        btn_lock.Find<Label>("Text")!.Text = title;
        UpdateItem();
    }

    public override void UpdateItem()
    {
        Init();
        // Just one of chosen, select, unlock and lock is visible. For character 3, not yet owned,
        // big level 2 shows the lock and big level 3 the unlock button, joined by the login button
        // if the child has not signed up.
        chosenMark.Visible = IsSelect;
        btn_select.Visible = IsUnlock && !IsSelect;
        btn_unlock.Visible = CanUnlock && !IsUnlock;
        btn_lock.Visible = !CanUnlock && !IsUnlock;
        btn_login.Visible = btn_unlock.Visible && !Global.userInfo.IsRegister;
        m_imgSkills.Object.Visible = IsUnlock;
        m_imgSkills.Ink = IsSelect ? SKColors.White : restingInk;
        m_table.Children[1].Visible = !IsSelect;
        var sex = Park.SelfInfo?.sex ?? Sex_Type.Boy;
        // The figure is made once and kept; SetCharacter then gives it the child's present sex,
        // which can change with the profile.
        m_character ??= Figures.Stand(tobj_character, character_id, sex);
        m_character.SetCharacter(sex, "idle");
    }

    public void Btn_select_onClick()
    {
        // SelfInfo is null until the school's record has come, and the page would have no child on
        // whom to store the choice.
        if (!IsUnlock || Park.SelfInfo == null)
            return;
        Page.SelectCharacter(character_id);
        Page.SelectLight(this);
    }

    public void Btn_unlock_onClick()
    {
        Page.m_audioSource.Stop();
        if (CanUnlock)
            Page.ShowBuyPanel(character_id);
    }

    public void Btn_CannotUnlock_onClick() =>
        LC_GameHall.Instance.ShowTip2Type(LC_ShowTipType.Unlock, LC_LevelManager.Instance.GetBigLevelIsLevel(character_id));

    public void Btn_login_onClick() => Page.LogIn();
}
