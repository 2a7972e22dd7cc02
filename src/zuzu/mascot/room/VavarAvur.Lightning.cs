using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The first card: three strikes of lightning, then a rest.</content>
public sealed partial class VavarAvur
{
    private const string Spell = "克鲁克鲁呼啦";
    private const int NearestBottle = 2, Benben = 4, Badu = 5;
    private const double LightningRest = 20, StrikeSeconds = 2;

    /// <summary>What the mascot says at each attempt; the last one is its excuse.</summary>
    private static readonly string[] LightningLines =
        ["躲开点，我要施展闪电术了", "我又要开始了，注意看哦", "等等，我得酝酿一下", "我真的需要休息一会才能施展"];

    [Child("Objs/zuzu/lightEffect")] private SceneObject lightEffect = null!;
    [Child("Objs/LightSkill")] private Puppet lightAni = null!;
    [Child("Objs/benben")] private SceneObject benbenObj = null!;
    [Child("Objs/badu")] private SceneObject baduObj = null!;
    [Child("Objs/benAni")] private Puppet benAni = null!;
    [Child("Objs/baduAni")] private Puppet baduAni = null!;

    /// <summary>The targets that have not been struck yet: bottles 1 to 3 and the two creatures.</summary>
    private List<int>? lightningType;
    private int clickLightingCardCount = 1;
    private double lightingCoolingTimer;

    /// <summary>Where the mascot casts from, where the bolt comes down, and what that does.</summary>
    private sealed record Target(Vector2 Mascot, Vector2 Bolt, Func<IEnumerator<Wait>> Hit);

    public bool isLightningCooling { get; private set; }

    public void OnClickCard1() => Perform(Lightning());

    private void CountLightningRest()
    {
        if (!isLightningCooling)
            return;
        lightingCoolingTimer += Clock.Step;
        if (lightingCoolingTimer >= LightningRest)
            (lightingCoolingTimer, clickLightingCardCount, isLightningCooling) = (0, 1, false);
    }

    private IEnumerator<Wait> Lightning()
    {
        var attempt = clickLightingCardCount;
        Choose(card1Obj);
        lightEffect.Visible = true;
        yield return Say(LightningLines[attempt - 1]);
        if (attempt == LightningLines.Length)
        {
            // the rest may have ended while the mascot spoke
            isLightningCooling = clickLightingCardCount == attempt;
            EndShow();
            canClick = true;
            yield break;
        }
        clickLightingCardCount++;
        if (TargetOf(ToolKit.LimetRandom(ref lightningType, 1, Badu)) is { } target)
            Perform(Strike(target));
        else
            GiveUp();
    }

    private Target? TargetOf(int number)
    {
        if (number == Benben)
            return new(new(-0.88f, -4.33f), new(4.36f, -3.59f), () => Tickle(benbenObj, benAni));
        if (number == Badu)
            return new(new(2.5f, -4), new(7.35f, -3.31f), () => Tickle(baduObj, baduAni));
        if (Objs.Find($"bottle{number}") is not { } whole || Objs.Find($"break{number}") is not { } broken)
            return null;
        return number == NearestBottle
            ? new(new(-1.66f, 1.12f), new(3.91f, 1.9f), () => Shatter(whole, broken, after: 0.2))
            : new(whole.At - new Vector2(6, 0.5f), whole.At - new Vector2(0.6f, 0.1f), () => Shatter(whole, broken, after: 0.1));
    }

    private IEnumerator<Wait> Strike(Target target)
    {
        isZuzuMove = true;
        GlideTo(Middle, 1);
        yield return Wait.For(WalkTo(target.Mascot, 1));
        PlayThenStand("1skill3");
        yield return Hear(Spell);
        var bolt = lightAni.Object;
        (bolt.At, bolt.Visible) = (target.Bolt, true);
        PlayOnce(lightAni, "animation1").Then(() => bolt.Visible = false);
        Engine.Start(target.Hit(), this);
        yield return Wait.RealSeconds(StrikeSeconds);
        WalkTo(MascotPlace, 1);
        SetActiveCrown(true);
        yield return PutCardBack();
        isZuzuMove = lightEffect.Visible = false;
    }

    private static IEnumerator<Wait> Shatter(SceneObject whole, SceneObject broken, double after)
    {
        (whole.Visible, broken.Visible) = (false, true);
        yield return Wait.RealSeconds(after);
        Sound("物品碎裂声音");
        yield return Wait.RealSeconds(StrikeSeconds - after);
        (whole.Visible, broken.Visible) = (true, false);
    }

    private static IEnumerator<Wait> Tickle(SceneObject calm, Puppet tickled)
    {
        const string Crackle = "电击声音";
        yield return Wait.RealSeconds(0.2);
        (calm.Visible, tickled.Object.Visible) = (false, true);
        PlayOnce(tickled, "shandian").Then(() => (calm.Visible, tickled.Object.Visible) = (true, false));
        yield return Wait.RealSeconds(Sound(Crackle) - 0.1);
        Sound(Crackle);
    }
}
