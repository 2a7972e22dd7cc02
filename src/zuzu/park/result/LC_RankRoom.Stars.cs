using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The second panel: the emblem as it was before the run, and then what has changed.</content>
public sealed partial class LC_RankRoom
{
    private const double ShowLasts = 1.5, Beat = 0.25;
    private const int StarSound = 3;
    private const float FallenY = -800, GlintWay = 38, GlintY = -36;

    public Clip? starLost;

    [Child("panel2")] private SceneObject panel2 = null!;
    [Child("panel2/halo")] private Puppet ani_halo = null!;
    [Child("panel2/level_2")] private Puppet ani_level_2 = null!;
    [Child("panel2/level")] private Puppet ani_level = null!;
    [Child("panel2/level")] private LC_LevelIcon m_levelIcon = null!;
    [Child("panel2/level/star")] private SceneObject tobj_star = null!;
    [Child("panel2/level/star")] private Puppet[] ani_stars = [];
    [Child("panel2/level/level_item")] private SceneObject m_levelItem = null!;
    [Child("panel2/level/levelUp")] private SceneObject obj_levelUp = null!;
    [Child("panel2/level/levelUp2")] private SceneObject obj_levelUp2 = null!;
    [Child("panel2/title/Text")] private Label txt_rank = null!;
    [Child("panel2/btn_goto")] private SceneObject btn_goto_2 = null!;
    [Child("panel2/btn_share")] private SceneObject btn_share_2 = null!;

    private bool isInitPanel2;

    /// <summary>The last star of the level below, which leads up. The lowest emblem has only two.</summary>
    private static int LastSlotBelow => Ranks.RowOf(Rank.Level - 1).big_level == 0 ? 1 : 2;

    public void Btn_goto_OnClick()
    {
        StopCheer();
        ShowPanel(panel2);
        ani_level.Object.Visible = btn_goto_2.Visible = btn_share_2.Visible = false;
        ani_halo.Object.Scale = Vector2.Zero;
        ani_halo.Play("idle2").Queue("idle", loop: true);
        this.Later(0.3, () => ani_halo.Object.Scale = Vector2.One);
        this.Later(0.5, PopEmblem);
    }

    /// <summary>Shows the rank: before the run until the emblem has first come in, then after it. Gives its big level.</summary>
    public int InitPanel2Star()
    {
        var (level, stars) = (Rank.Level, Rank.starCount);
        (Child.level, Child.starCount) = (isInitPanel2 ? SetLevelType.Default : setLevelType) switch
        {
            SetLevelType.AddStar => (level, Math.Max(0, stars - 1)),
            SetLevelType.MinusStar => (level, stars + 1),
            SetLevelType.AddLevel or SetLevelType.AddBigLevel => (level - 1, LastSlotBelow),
            SetLevelType.MinusLevel => (level + 1, 0),
            SetLevelType.MinusBigLevel => (level + 1, stars),
            _ => (level, stars),
        };
        m_levelIcon.Init(Child.level, Child.starCount, Sex_Type.Boy);
        var bigLevel = Ranks.RowOf(Child.level).big_level;
        txt_rank.Text = Ranks.GetBigLevelName(bigLevel);
        return bigLevel;
    }

    /// <summary>Plays the change.</summary>
    public void SetPanel2Star()
    {
        switch (setLevelType)
        {
            case SetLevelType.AddStar or SetLevelType.AddLevel or SetLevelType.AddBigLevel:
                GainStar();
                break;
            case SetLevelType.MinusStar:
                LoseStar();
                break;
            case SetLevelType.MinusLevel:
                this.Later(0.5, MinusLevelAni);
                break;
            case SetLevelType.MinusBigLevel:
                MinusBigLevelAni();
                break;
        }
        (Child.level, Child.starCount) = (Rank.Level, Rank.starCount);
        this.Later(ShowLasts, SetPanel2Level);
    }

    /// <summary>The stars run together and burst, and the number swells into the next.</summary>
    public void PlayLevelUpEffect()
    {
        foreach (var star in ani_stars)
            star.Object.MoveXTo(0, Beat).Then(() =>
            {
                star.Play("kong");
                star.Object.Scale = Vector2.Zero;
                obj_levelUp.Visible = true;
            });
        this.Later(Beat, () => GameSounds.Play(m_clips[StarBurst]));
        var size = m_levelItem.Scale;
        m_levelItem.ScaleTo(size * 2, Beat).After(4 * Beat).Then(() =>
        {
            ShowNewRank();
            Glint();
            m_levelItem.ScaleTo(size, Beat).Then(() =>
            {
                ScaleEachStar(Vector2.One);
                obj_levelUp.Visible = false;
            });
        });
    }

    /// <summary>The stars fall, and those of the level below come one by one.</summary>
    public void MinusLevelAni()
    {
        GameSounds.Play(starLost!);
        foreach (var star in ani_stars)
            star.Object.MoveYTo(FallenY, 0.5).After(ToolKit.Random(0, 0.3f));
        this.Later(1, () =>
        {
            ShowNewRank();
            ScaleEachStar(Vector2.Zero);
            foreach (var (slot, star) in ani_stars.Index())
                star.Object.ScaleTo(1, 0.5).After(0.5 + slot * 0.2);
        });
    }

    /// <summary>A second emblem takes the place of the first while gold turns into silver.</summary>
    public void MinusBigLevelAni()
    {
        ani_level.Play("idle2", loop: true);
        (ani_level.Object.Visible, ani_level_2.Object.Visible) = (false, true);
        ani_level_2.Play("idle3", loop: true);
        this.Later(0.5, () =>
        {
            ShowNewRank();
            ani_level_2.Play("down2").Queue("idle2", loop: true);
            GameSounds.Play(m_clips[BigLevelLost]);
        });
        this.Later(1.4, () => (ani_level.Object.Visible, ani_level_2.Object.Visible) = (true, false));
        this.Later(1.6, () => ShowStarsAndNumber(true));
    }

    /// <summary>The end of the show: the ways on appear.</summary>
    public void SetPanel2Level()
    {
        if (setLevelType is SetLevelType.AddLevel or SetLevelType.AddBigLevel)
            GameSounds.Play(m_clips[Fanfare]);
        btn_goto_2.Visible = btn_share_2.Visible = true;
    }

    public void Btn_goto2_OnClick()
    {
        if (HasWonCharacter)
            GotoUnlockCharacter();
        else
            BackGameRoom(isUnlockCharacter: false);
    }

    public void Btn_Share_2_OnClick()
    {
        LC_Share.simpleShow(Object.Parent);
        LC_Share.Instance.ShowLevel();
    }

    private void PopEmblem()
    {
        var (emblem, size) = (ani_level.Object, ani_level_2.Object.Scale);
        (emblem.Visible, emblem.Scale) = (true, Vector2.Zero);
        var bigLevel = !isInitPanel2 ? InitPanel2Star()
            : Rank.BigLevel + setLevelType switch { SetLevelType.MinusBigLevel => 1, SetLevelType.AddBigLevel => -1, _ => 0 };
        isInitPanel2 = true;
        ShowStarsAndNumber(setLevelType != SetLevelType.MinusBigLevel);
        ani_level.Play($"idle-tanchu{bigLevel}").Queue($"idle{bigLevel}", loop: true);
        emblem.ScaleTo(size, 0.3).Then(() => this.Later(1, SetPanel2Star));
    }

    private void GainStar()
    {
        var (isNewLevel, isTop) = (Rank.starCount == 0, Ranks.IsLastLevel(Rank.Level));
        GameSounds.Cheer(StarSound);
        if (!isTop)
            ani_stars[isNewLevel ? LastSlotBelow : Rank.starCount - 1].Play("jia").Queue("xing");
        else if (setLevelType != SetLevelType.AddBigLevel)
            CountTopStar();
        if (setLevelType == SetLevelType.AddBigLevel)
            ani_level.Play($"idle{Rank.BigLevel - 1}", loop: true);
        if (isNewLevel)
            this.Later(1, setLevelType switch
            {
                SetLevelType.AddBigLevel => RaiseEmblem,
                SetLevelType.AddLevel => PlayLevelUpEffect,
                _ => CountTopStar,
            });
    }

    private void LoseStar()
    {
        var isTop = Ranks.IsLastLevel(Rank.Level);
        GameSounds.Play(starLost!);
        ani_stars[isTop ? 0 : Math.Clamp(Rank.starCount, 0, ani_stars.Length - 1)].Play("jian").Queue("kong");
        if (isTop)
            this.Later(1.3, ShowNewRank);
    }

    /// <summary>At the top there is no level left to win, and the badge counts the stars.</summary>
    private void CountTopStar()
    {
        obj_levelUp.Visible = true;
        ShowNewRank();
        this.Later(2, () => obj_levelUp.Visible = false);
    }

    private void RaiseEmblem()
    {
        ani_level.Play($"up{Rank.BigLevel}").Queue($"idle{Rank.BigLevel}", loop: true);
        GameSounds.Play(m_clips[BigLevelWon]);
        ShowStarsAndNumber(false);
        this.Later(1.2, ShowNewRank);
        this.Later(1.4, () => ShowStarsAndNumber(true));
    }

    private void Glint()
    {
        (obj_levelUp2.Visible, obj_levelUp2.At) = (true, new(-GlintWay, GlintY));
        obj_levelUp2.MoveXTo(GlintWay, 1).After(0.2).Then(() => obj_levelUp2.Visible = false);
    }

    private void ShowNewRank() => InitPanel2Star();

    private void ShowStarsAndNumber(bool shown)
    {
        tobj_star.Scale = shown ? Vector2.One : Vector2.Zero;
        m_levelItem.Visible = shown;
    }

    private void ScaleEachStar(Vector2 size)
    {
        foreach (var star in ani_stars)
            star.Object.Scale = size;
    }
}
