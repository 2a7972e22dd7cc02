using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The park's card: the podium of a game, the child's rank, or a new character. Who fills it closes it.</summary>
public sealed class LC_CardShareUI : SharePicture<LC_CardShareUI>
{
    [Child("BG/code")] private Picture code = null!;
    [Child("BG/txt_name")] private Label txt_name = null!;
    [Child("BG/headIcon")] private LC_SelfHeadIcon headIcon = null!;
    [Child("BG/share_rank")] private SceneObject share_rank = null!;
    [Child("BG/share_rank/sites")] private LC_RankSite[] sites = [];
    [Child("BG/share_level")] private SceneObject share_level = null!;
    [Child("BG/share_character")] private SceneObject share_character = null!;

    private readonly LentFigures m_LC_characters = new();
    private Routine? drawing;

    protected override string FileName =>
        string.Create(CultureInfo.InvariantCulture, $"Share_{Global.userInfo.UID}-{Clock.Now.UtcDateTime:yyMMdd-HHmmss-fff}.jpg");

    protected override bool KeepsFile => true;
    protected override bool IsComing => Object.All<LC_HeadIcon>(hidden: false).Exists(static face => face.IsAwaited);

    private static LC_PlayerInfo Child => LC_PersistentData.Instance.SelfInfo ?? new();

    /// <summary>What a child of that rank is called.</summary>
    public static string TitleOf(int level) =>
        LC_LevelManager.Instance.GetBigLevelName(LC_LevelManager.Instance.RowOf(level).big_level);

    /// <summary>Writes whose card it is. Every fill does that again, for the child may have changed.</summary>
    public override void Init()
    {
        txt_name.Text = Child.name == "" ? MainUserInfo.UsualName : Label.Literal(Child.name);
        headIcon.UpdateItem();
        code.Art = QrCodeTool.ForPoster(LC_PersistentData.Instance.CodeUrl);
    }

    /// <param name="rank">The child's place, counted from 0.</param>
    /// <param name="call">Gets the path of the picture; an empty one when there is none.</param>
    public void InitShareRank(int rank, LC_RankSiteInfo[] rank_infos, Action<string> call) => Fill(share_rank, call, () =>
    {
        share_rank.Find("rank")!.ShowOnly(rank);
        foreach (var (place, site) in sites.Index())
        {
            var finisher = Array.Find(rank_infos, finisher => finisher.rank == place);
            site.Object.Visible = finisher != null;
            if (finisher != null)
                site.InitItem(finisher);
        }
    });

    public void InitShareLevel(Action<string> call) => Fill(share_level, call, () =>
    {
        share_level.Find<LC_LevelIcon>("levelIcon")!.Init(Child.level, Child.starCount, Child.sex);
        share_level.Find<LC_LevelItem>("levelItem")!.SetLevel(Child.level, Child.starCount);
        share_level.Find<Label>("title")!.Text = TitleOf(Child.level);
    });

    public void InitShareCharacter(int characterId, Action<string> call) => Fill(share_character, call, () =>
    {
        share_character.Find<LC_LevelItem>("levelItem")!.SetLevel(Child.level, Child.starCount);
        m_LC_characters.Put(share_character.Find("character")!, characterId, Child.sex);
    });

    /// <summary>Takes the figures off the card and hides its panels.</summary>
    public void Close()
    {
        m_LC_characters.HandBack();
        foreach (var site in sites)
            site.ReclaimCharacter();
        share_rank.Visible = share_level.Visible = share_character.Visible = false;
    }

    private void Fill(SceneObject panel, Action<string> call, Action fill)
    {
        Close();
        Init();
        panel.Visible = true;
        drawing?.Stop(); // a second tap, while the photo is on its way, shares no second picture
        drawing = Engine.Start(Render(call, fill), this);
    }
}
