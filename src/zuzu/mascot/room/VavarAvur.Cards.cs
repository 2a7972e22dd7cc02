using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The skill cards on the wall; the second one's shield and the third one's hide and seek.</content>
public sealed partial class VavarAvur
{
    private const float ChosenCard = 1.3f;

    /// <summary>How far the view must be dragged to find the mascot, and how much of the room it shows beside it then.</summary>
    private const float FoundRight = 2.6f, FoundLeft = -4, RoomBeside = 2;

    /// <summary>From the mascot's place to the left curtain, and from one curtain to the other.</summary>
    private static readonly Vector2 ToCurtain = new(-10, 0), Across = new(20, 0);
    private static readonly Vector2 AttackerPlace = new(8, 0.5f), AttackPlace = new(2.7f, 0.7f);

    [Child("Objs/LightSkill2")] private Puppet lightAni2 = null!;
    [Child("Objs/zuzu/dunEffect")] private SceneObject dunEffect = null!;
    [Child("Objs/zuzu/fangyuEffect")] private SceneObject fangyuEffect = null!;
    [Child("Objs/moveSmoke")] private SceneObject moveSmoke = null!;
    [Child("Objs/Card1")] private SceneObject card1Obj = null!;
    [Child("Objs/Card2")] private SceneObject card2Obj = null!;
    [Child("Objs/Card3")] private SceneObject card3Obj = null!;

    private SceneObject? chosenCard;

    /// <summary>False while the mascot waits to be found on the right.</summary>
    public bool canSeeZuzu1 { get; private set; } = true;

    /// <summary>False while it waits on the left.</summary>
    public bool canSeeZuzu2 { get; private set; } = true;

    private bool IsHiding => !canSeeZuzu1 || !canSeeZuzu2;

    public void OnClickCard2() => Perform(Defend());

    public void OnClickCard3() => Perform(Hide());

    /// <summary>Greys a card out.</summary>
    public void CloseCard(int CardID)
    {
        Objs.Find($"Card{CardID}_gray")?.Visible = true;
        Objs.Find($"Card{CardID}")?.Visible = false;
    }

    /// <summary>The mascot is found on the right, if the view has come far enough.</summary>
    public void MoveZuzu1()
    {
        if (canSeeZuzu1 || ViewX < FoundRight || isZuzuMove)
            return;
        canSeeZuzu1 = true;
        Perform(HideAgain());
    }

    /// <summary>The same on the left.</summary>
    public void MoveZuzu2()
    {
        if (canSeeZuzu2 || ViewX > FoundLeft || isZuzuMove)
            return;
        canSeeZuzu2 = true;
        Perform(ComeOut());
    }

    private void Choose(SceneObject card)
    {
        SetActiveCrown(false);
        Highlight(card);
        (chosenCard = card).ScaleTo(ChosenCard, 0.5);
    }

    private Wait PutCardBack()
    {
        var shrinking = chosenCard?.ScaleTo(1, 0.5);
        (chosenCard, cardEffect.Visible) = (null, false);
        return shrinking == null ? Wait.Frame : Wait.For(shrinking);
    }

    private void PutSpellsAway()
    {
        if (chosenCard != null)
            Engine.Motions.CompleteAll(chosenCard);
        PutCardBack();
        lightEffect.Visible = moveSmoke.Visible = false;
    }

    private IEnumerator<Wait> Defend()
    {
        Choose(card2Obj);
        Loop("1fangyu");
        mascotAnimationState.Queue("idle", loop: true, delay: 2 * mascotAnimationState.LengthOf("1fangyu"));
        var attacker = ToolKit.Random(1, 6) <= 2 ? benbenObj : baduObj;
        var (warning, relief) = (LoadAudio("有攻击"), LoadAudio("好险，差点就被击中（防御术）"));
        if (warning == null || relief == null || attacker.Find("effect") is not { } charge)
        {
            GiveUp();
            yield break;
        }
        var place = attacker.At;
        charge.Visible = true;
        attacker.MoveTo(AttackerPlace, 0.5);
        yield return GameSounds.Hear(warning);
        yield return Wait.RealSeconds(0.5);
        FendOff();
        yield return Wait.RealSeconds(1.5);
        Loop("talk-unhappy");
        attacker.MoveTo(place, 0.5).Then(() => charge.Visible = false);
        yield return GameSounds.Hear(relief);
        Stand();
        yield return PutCardBack();
        SetActiveCrown(true);
    }

    private void FendOff()
    {
        var bolt = lightAni2.Object;
        bolt.At = AttackPlace;
        bolt.Visible = dunEffect.Visible = true;
        PlayOnce(lightAni2, "1").Then(() => bolt.Visible = dunEffect.Visible = false);
        Engine.Motions.Call(0.2, () => Replay(fangyuEffect));
    }

    private IEnumerator<Wait> Hide()
    {
        canSeeZuzu1 = moveSmoke.Visible = false;
        Choose(card3Obj);
        yield return Say("玩捉迷藏1");
        yield return Say("我在左边");
        zuzu.Scale = FacingLeft;
        PlayThenStand("1skill4");
        yield return Wait.RealSeconds(1);
        var dash = WalkTo(zuzu.At + ToCurtain, 0.5);
        yield return Say("我在右边");
        dash.Complete();
        PutCardBack();
        VanishBy(Across);
    }

    /// <summary>A narrow screen does not show the curtain yet where the mascot counts as found.</summary>
    private IEnumerator<Wait> HideAgain()
    {
        var halfView = Get<Stage.World>()!.HalfHeight * Engine.Screen.Size.X / Engine.Screen.Size.Y;
        GlideTo(WithinRoom(Math.Max(ViewX, zuzu.At.X + RoomBeside - halfView)), 0.5);
        yield return Say("找到我了，再来一次");
        canSeeZuzu2 = false;
        yield return Wait.RealSeconds(0.5);
        VanishBy(-Across);
    }

    private IEnumerator<Wait> ComeOut()
    {
        (zuzu.Scale, moveSmoke.Visible) = (FacingRight, false);
        yield return Say("又被你找到了");
        yield return Wait.RealSeconds(0.5);
        Loop("walk");
        yield return Wait.For(WalkTo(zuzu.At with { X = 0 }, 3));
        Stand();
        SetActiveCrown(true);
    }

    private void VanishBy(Vector2 way)
    {
        moveSmoke.At = zuzu.At += way;
        Replay(moveSmoke);
    }
}
