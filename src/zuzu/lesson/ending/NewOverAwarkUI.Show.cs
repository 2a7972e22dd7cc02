using Stage;

namespace Zuzu;

/// <content>The show: the bar fills, stars land, the card turns or the box opens, and the figures cheer.</content>
public sealed partial class NewOverAwarkUI
{
    private const float BarStart = 49, BarLength = 300, BelowBar = -38;
    private const double Beat = 0.5, FillSeconds = 0.8, TipsAfter = 4;

    /// <summary>A full, a half and an empty star.</summary>
    public Art Sp_star1 = null!, Sp_star2 = null!, Sp_star3 = null!;

    public Clip AudioClip_Gift = null!;

    [Child("Canvas/Energy/Text_EnergyCount")] private Label Text_EnergyCount = null!;
    [Child("Canvas/Energy/Text_EnergyTotalCount")] private Label Text_EnergyTotalCount = null!;
    [Child("Canvas/Energy/Bar")] private SceneObject bar = null!;
    [Child("Canvas/Stars")] private Picture[] stars = null!;
    [Child("Canvas/Obj_lightingBG")] private SceneObject Obj_lightingBG = null!;
    [Child("Canvas/Obj_starBG")] private SceneObject Obj_starBG = null!;
    [Child("Canvas/Obj_tapeBG")] private SceneObject Obj_tapeBG = null!;
    [Child("Canvas/Img_Card")] private Picture Img_Card = null!;
    [Child("Canvas/Text_Card")] private Label Text_Card = null!;
    [Child("Canvas/Img_Gift")] private Picture Img_Gift = null!;
    [Child("Canvas/Text_Gift")] private Label Text_Gift = null!;
    [Child("Canvas/Gift_Box_Close")] private SceneObject closedBox = null!;
    [Child("Canvas/Gift_Box_Open")] private SceneObject openBox = null!;
    [Child("Canvas/Gift_Box_Guang")] private SceneObject boxLight = null!;
    [Child("Canvas/Ani_Zuzu")] private Puppet Ani_Zuzu = null!;
    [Child("Canvas/Ani_RozuRave")] private Puppet Ani_RozuRave = null!;
    [Child("Canvas/Ani_RuVu")] private Puppet Ani_RuVu = null!;

    private bool hasPicture;

    /// <summary>Shows and names the card or the gift; the tips wait until it has spoken.</summary>
    private Routine? presenting;

    /// <summary>The share of the energy that was earned.</summary>
    public float fillAmount { get; private set; }

    public string level_Name { get; private set; } = "";

    private AwardGrade Grade => new(fillAmount, isMonster);

    /// <summary>The bundle of the words before a card; the second grade has some for each stretch of its course.</summary>
    public static string CardVoiceOf(string stage, string folderPrefix, int lesson)
    {
        var isSecondGrade = stage == "二年级";
        var stretch = !isSecondGrade ? "" : lesson switch { < 0 => "", <= 15 or > 45 => "1", <= 30 => "2", _ => "3" };
        var folder = stretch == "" ? folderPrefix : ToolKit.GetStage_Folder_Prefix(PriceId.SecondGrade);
        return $"Sprites{folder}/CardSprites/sharePager{stretch}.mp3";
    }

    public void SetEnergyCount(float count)
    {
        fillAmount = count;
        Text_EnergyCount.Text = $"{(isMonster ? scoreMonsterCount : scoreCount)}";
        Text_EnergyTotalCount.Text = $"{(isMonster ? scoreMonsterTotal : scoreTotal)}";
        Text_EnergyCount.Object.At = new(count * BarLength + BarStart, BelowBar);
        bar.Visible = true;
        ShowStars(halves: 2);
        Engine.Start(ShowGrade(), this);
    }

    public void LoadRewardImage_Card() => LoadPicture(selected.cardimage, Img_Card);

    public void LoadRewardImage_Gift() => LoadPicture(selected.giftimage, Img_Gift);

    public void CardAniBeign() => presenting = Engine.Start(TurnCard(), this);

    public void GiftAniBeign() => presenting = Engine.Start(OpenBox(), this);

    /// <summary>The figures cheer; then come the tips.</summary>
    public void EndAni()
    {
        Ani_RozuRave.Object.Visible = Ani_RuVu.Object.Visible = Grade.DrawsFriends;
        Ani_Zuzu.Object.Visible = true;
        Ani_Zuzu.Play("shengli").Queue("idle", loop: true, 1.667);
        if (Grade.DrawsFriends)
        {
            Applaud(Ani_RozuRave, "happy", "happy jump");
            Applaud(Ani_RuVu, "idle-happy", "jump");
        }
        DataManager.Instance.GetZuzuLevelData(null);
        Engine.Start(Celebrate(), this);
    }

    private static void Applaud(Puppet friend, string smile, string jump) =>
        friend.Play(smile, loop: true).Queue(jump, delay: Beat).Queue("paishou", delay: 0.567).Queue(smile, loop: true, Beat);

    /// <summary>Waits for a sound, which may turn out to be none.</summary>
    private static Wait Fetch(Action<Action<Clip?>> load, Action<Clip?> take)
    {
        var isThere = false;
        load(clip =>
        {
            take(clip);
            isThere = true;
        });
        return Wait.Until(() => isThere);
    }

    private static Wait FetchFromSchool(string path, Action<Clip?> take) =>
        Fetch(then => ABManager.Instance.LoadHttpAudioClip(Http.PicPrefix, path, then), take);

    private void LoadPicture(string path, Picture place) => ABManager.Instance.LoadHttpImage(Http.PicPrefix, path, art =>
    {
        if (art != null)
            (place.Art, hasPicture) = (art, true);
    }, Object);

    private void ShowStars(int halves)
    {
        foreach (var (index, star) in stars.Index())
        {
            var art = (halves - 2 * index) switch { >= 2 => Sp_star1, 1 => Sp_star2, _ => Sp_star3 };
            if (art != star.Art && art != Sp_star3)
                star.Get<StoredMotion>()!.Play();
            star.Art = art;
        }
    }

    private IEnumerator<Wait> ShowGrade()
    {
        yield return Wait.RealSeconds(Beat);
        ShowStars(Grade.HalfStars);
        Obj_starBG.Visible = Obj_lightingBG.Visible = true;
        foreach (var (index, amount) in Grade.Segments.Index())
            bar.Find<Picture>($"Img_EnergyCount{(index == 0 ? "" : index)}")!
                .FillTo(amount, FillSeconds * amount).Ease(Easing.Linear);
        Find($"Canvas/{(isMonster ? "Challenge" : "Study")}Level/Level_{Grade.Level}")!.Visible = true;
        level_Name = Grade.Word;
        yield return Wait.RealSeconds(Beat);
        if (isMonster)
            GiftAniBeign();
        else
            CardAniBeign();
    }

    private IEnumerator<Wait> TurnCard()
    {
        Clip? praise = null, name = null;
        var bundle = CardVoiceOf(Global.userInfo.StudyStage, (Player as CustomPlayer)?.folder_prefix ?? "", selected.number);
        yield return Fetch(then => ABManager.Instance.LoadAudioClip(bundle, then), clip => praise = clip);
        yield return FetchFromSchool(selected.cardsoundfile, clip => name = clip);
        yield return Wait.Until(() => hasPicture);
        Text_Card.Text = selected.cardname;
        Img_Card.Object.Visible = Text_Card.Object.Visible = true;
        After(Beat, EndAni);
        if (praise == null)
            yield break;
        yield return LessonEnd.Say(praise);
        if (name == null)
            yield break;
        yield return LessonEnd.Say(name);
        yield return Wait.RealSeconds(Beat);
        shareButton.Visible = true;
    }

    private IEnumerator<Wait> OpenBox()
    {
        Clip? name = null;
        closedBox.Visible = true;
        yield return FetchFromSchool(selected.giftsoundfile, clip => name = clip);
        yield return Wait.Until(() => hasPicture);
        Text_Gift.Text = selected.giftname;
        closedBox.Find("Lid")!.Visible = false;
        openBox.Visible = true;
        After(0.2, () => boxLight.Visible = true);
        After(1, ShowGift);
        After(1 + Beat, EndAni);
        yield return LessonEnd.Say(AudioClip_Gift);
        if (name != null)
            yield return LessonEnd.Say(name);
    }

    private void ShowGift()
    {
        closedBox.Visible = openBox.Visible = false;
        Text_Gift.Object.Visible = Img_Gift.Object.Visible = true;
    }

    private IEnumerator<Wait> Celebrate()
    {
        After(1, () => Obj_tapeBG.Visible = !isMonster);
        yield return Wait.RealSeconds(TipsAfter);
        yield return Wait.Until(() => presenting is not { Running: true });
        BeginTips();
    }

    /// <summary>A later step of the show; it is left out when the child has gone on.</summary>
    private void After(double seconds, Action step) => Engine.Motions.Call(seconds, () =>
    {
        if (Active)
            step();
    }).OwnedBy(this);
}
