using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A place on the podium, and who stands on it.</summary>
public sealed class LC_RankSite : LC_UpateItem
{
    public SKColor ownInk, otherInk;

    [Child("name")] private Label txt_name = null!;
    [Child("time")] private Label txt_time = null!;
    [Child("level_item")] private LC_LevelItem level_item = null!;
    [Child("headIcon")] private LC_HeadIcon m_headIcon = null!;
    [Child("character")] private SceneObject tobj_character = null!;
    [Child("selfBg")] private SceneObject m_selfBg = null!;
    [Child("headIcon/headIcon_outline_self")] private SceneObject m_self_headIcon_outline = null!;

    private LC_RankSiteInfo? rank_info;
    private LC_Character? character;

    public override void Init() => isInit = true;

    public void InitItem(LC_RankSiteInfo info)
    {
        rank_info = info;
        UpdateItem();
    }

    public override void UpdateItem()
    {
        Init();
        if (rank_info is not { playerInfo: var player })
            return;
        var (seconds, isOwn) = ((int)rank_info.time, player.id == Global.userInfo.UID);
        txt_name.Text = Label.Literal(player.name);
        txt_name.Ink = isOwn ? ownInk : otherInk;
        txt_time.Text = RunTime.OfSeconds(seconds);
        level_item.SetLevel(player.level, player.starCount);
        m_headIcon.InitItem(player);
        m_selfBg.Visible = m_self_headIcon_outline.Visible = isOwn;
        InitCharacter();
    }

    public void InitCharacter()
    {
        ReclaimCharacter();
        if (rank_info?.playerInfo is { } player)
            character = Figures.Stand(tobj_character, player, GetCharacterIdleName());
    }

    public string GetCharacterIdleName() => rank_info is { isWin: true } ? "idle" : "lose";

    public void ReclaimCharacter() => Figures.GiveBack(ref character);
}
