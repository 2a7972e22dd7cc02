using System.Globalization;
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The counters at the top of the park's pages, and the rewards that fly into them from a point of the screen.</summary>
/// <remarks>Hidden, it is removed with all that still flies; the next one is made anew. It needs no hall.</remarks>
public sealed class LC_TopAmountBar : SingleFrameworkWithTemplate<LC_TopAmountBar>
{
    private const double SecondsToCount = 0.5, SecondsApart = 0.2, SecondsToFly = 0.5, SecondsToScatter = 0.15;
    private const double SecondsToSwell = 0.2, SecondsBeforeFading = 0.1, SecondsToRead = 1.2;
    private const float BurstScale = 1.5f, SwollenScale = 2.5f, BurstRadius = 100;

    public SceneObject firstChild = null!, energyItem = null!, cattleItem = null!, cattleEnergyItem = null!;
    public Label energyTxt = null!, cattleTxt = null!, cattleEnergyTxt = null!;
    public Picture energyIcon = null!, cattleIcon = null!, cattleEnergyIcon = null!;

    /// <summary>Copies of these fly, so that rewards can follow each other closely.</summary>
    public List<Picture> energyEffects = [], cattleEffects = [], cattleEnergyEffects = [], BombEffects = [];

    public Art? redPacketSprite, goldPacketSprite;
    public List<Clip> m_clips = [];

    private readonly List<Motion> counts = [];
    private bool isAtFestival;

    /// <summary>What is on its way to a counter, or has just arrived; and to one of the festival's two.</summary>
    private int flights, festivalFlights;

    public override void Init() => PlaceFestival();

    public void Show() => InitUI();

    public void InitUI()
    {
        RefreshUI();
        firstChild.Children[0].Visible = true;
        PlaceFestival();
    }

    /// <summary>The counters of Oxen and Ox energy stay on the festival's pages; elsewhere they show only for a reward.</summary>
    public void ShowFestival(bool stays)
    {
        isAtFestival = stays;
        InitUI();
    }

    /// <summary>Ends all counting and shows the true totals.</summary>
    public void RefreshUI()
    {
        counts.ForEach(static count => count.Kill());
        counts.Clear();
        var festival = LC_PersistentData.Instance.CattleTaskDateMgr;
        cattleTxt.Text = $"{festival?.Cattle.Amount ?? 0}";
        cattleEnergyTxt.Text = $"{festival?.CattleEnergy.Amount ?? 0}";
        energyItem.Get<LC_EnergyItem>()!.UpdateItem();
    }

    public void Hide() => hide();

    public void AddEnergy_TextAni(int value) => CountUp(energyTxt, value);

    public void AddCattleEnergy_TextAni(int value) => CountUp(cattleEnergyTxt, value);

    /// <param name="isBomb">The pictures burst apart before they fly.</param>
    /// <param name="callback">Called when the last has arrived.</param>
    public void AddEnergyEffect(Vector2 start, bool isBomb = false, Action? callback = null) =>
        Fly(isBomb ? BombEffects : energyEffects, energyIcon.Art, start, energyIcon, callback);

    /// <inheritdoc cref="AddEnergyEffect"/>
    public void AddCattleEffect(Vector2 start, bool isBomb = false, Action? callback = null) =>
        Fly(isBomb ? BombEffects : cattleEffects, cattleIcon.Art, start, cattleIcon, callback);

    /// <inheritdoc cref="AddEnergyEffect"/>
    public void AddCattleEnergyEffect(Vector2 start, bool isBomb = false, Action? callback = null) =>
        Fly(isBomb ? BombEffects : cattleEnergyEffects, cattleEnergyIcon.Art, start, cattleEnergyIcon, callback);

    public void PlayRedPacketEffect(Vector2 start, Action? callback = null) =>
        Fly(BombEffects, redPacketSprite, start, energyIcon, callback);

    public void PlayGoldPacketEffect(Vector2 start, Action? callback = null) =>
        Fly(BombEffects, goldPacketSprite, start, cattleEnergyIcon, callback);

    protected override void OnHidden()
    {
        Destroy();
        Object.Remove();
    }

    private void PlaceFestival() => cattleItem.Visible = cattleEnergyItem.Visible = isAtFestival || festivalFlights > 0;

    /// <summary>A page without counters has them for as long as a reward takes.</summary>
    private void StayFor(double seconds, int festival)
    {
        (flights, festivalFlights) = (flights + 1, festivalFlights + festival);
        PlaceFestival();
        this.Later(seconds, () =>
        {
            (flights, festivalFlights) = (flights - 1, festivalFlights - festival);
            PlaceFestival();
            if (flights == 0 && !PageCounters.Any)
                Hide();
        });
    }

    private void CountUp(Label counter, int value)
    {
        var shown = int.Parse(counter.Text, CultureInfo.InvariantCulture);
        counts.Add(counter.CountTo(shown, shown + value, SecondsToCount).OwnedBy(this));
    }

    private void Fly(List<Picture> images, Art? look, Vector2 start, Picture counter, Action? callback)
    {
        var bursts = images == BombEffects;
        StayFor(images.Count * SecondsApart + SecondsToFly + SecondsToRead, festival: counter != energyIcon ? 1 : 0);
        foreach (var (number, image) in images.Index())
        {
            var flyer = image.Object.Copy(Object);
            var picture = flyer.Get<Picture>()!;
            (picture.Art, flyer.ScreenAt, flyer.Scale, flyer.Visible) = (look, start, new(bursts ? BurstScale : 1), bursts);
            var flight = new Sequence(flyer);
            if (bursts)
                flight.Append(flyer.MoveScreenTo(start + Scatter(), SecondsToScatter));
            flight.Pause(number * SecondsApart).Call(() => flyer.Visible = true)
                .Append(flyer.MoveScreenTo(counter.Object.ScreenAt, SecondsToFly))
                .OwnedBy(this).Then(() => Arrive(picture, number == images.Count - 1 ? callback : null));
        }
    }

    private static Vector2 Scatter() => Vector2.Transform(
        new Vector2(BurstRadius * MathF.Sqrt(ToolKit.Random(0f, 1f)), 0), Matrix3x2.CreateRotation(ToolKit.Random(0, MathF.Tau)));

    private void Arrive(Picture flyer, Action? callback)
    {
        GameSounds.Play(m_clips[0]);
        flyer.Object.ScaleTo(SwollenScale, SecondsToSwell);
        flyer.FadeTo(0, SecondsToSwell).After(SecondsBeforeFading).Then(flyer.Object.Remove);
        callback?.Invoke();
    }
}
