/*
 * Turns a bottle that hits into a Cast, which holds its target through a chain of panels:
 * LoadSpecialQuestion announces one, Solved counts it off, and Finish lets the racer go after the
 * last. The casts are kept by racer, and each is there only while the skill stays on that racer. A
 * cast cut short while its panel is open leaves the dictionary but lives on in the panel's
 * callback, so the racer is still freed in the end.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The puzzle potion: its target stands until it has solved a panel for each bottle that has hit it.</summary>
public sealed class SkillItem_1003 : PotionSkill
{
    private const double ShortestFlight = 0.75, LongestFlight = 1.5;
    private const double CloseUpAfterFlight = 0.5;
    private const double RollSeconds = 0.4;
    private const double MarkSeconds = 0.8;
    private const double AskAfter = 0.4;
    private static readonly Vector2 head = new(0.23f, 1.16f), ahead = new(1.79f, 0.2f), away = new(1.6f, 1.6f);

    private readonly Dictionary<Parkour_Role, Cast> casts = [];

    /// <summary>One racer that is held, and the panels that it still has to solve.</summary>
    public sealed class Cast(Potion potion, Parkour_Role target)
    {
        public readonly Potion Skills = potion;
        public readonly Parkour_Role targetRole = target;
        public int questionCount = 1;

        /// <summary>Runs while the bottle rolls off.</summary>
        public Motion? fxTween_1;

        /// <summary>Runs while a panel is announced.</summary>
        public Motion? questionTween;

        public bool IsPanelOpen => fxTween_1 is not { Running: true } && questionTween is not { Running: true };
    }

    public override void CompleteSkill(Parkour_Role? target)
    {
        base.CompleteSkill(target);
        if (casts.Remove(target ?? Caster, out var cast))
            Free(cast);
    }

    /// <summary>Announces the next panel and asks for it.</summary>
    public void LoadSpecialQuestion(Cast cast)
    {
        // The bottle may be gone already, if the cast was cut short with panels left; then the
        // mark is skipped. The timer below belongs to the skill, so it runs even so.
        cast.Skills.Live()?.ShowMark(MarkSeconds);
        cast.questionTween?.Kill();
        cast.questionTween = this.Later(AskAfter, () =>
        {
            if (ParkourGlobalData.IsPlaying)
                cast.targetRole.TriggerSpeicalQuestion(() => Solved(cast));
            else
                Finish(cast);
        });
    }

    public override void DestorySkillFxObj(Potion potion) => potion.BounceOff(away, Easing.Linear);

    protected override Potion Throw(Parkour_Role target)
    {
        var potion = Load_fun("Skill_1003", target.Object, 4, Vector2.Zero).Get<Potion>()!;
        // At 0.2 s a unit, a distance of 2 gives 0.4 s, raised to 0.75; 5 gives 1 s; 10 gives 2 s,
        // lowered to 1.5.
        var durTimer = Math.Clamp(Potion.FlightSeconds(Caster, target), ShortestFlight, LongestFlight);
        potion.Throw(Caster, head, durTimer).Ease(Easing.Linear);
        PlayForChild(SkillSound.Throw, target);
        ShowCloseUp(target, durTimer + CloseUpAfterFlight);
        return potion;
    }

    protected override void Arrived(Parkour_Role target) => PlayForChild(SkillSound.Splash, target);

    protected override void Hit(Potion potion, Parkour_Role target)
    {
        target.ChangeExpression(Racer.Puzzled, isBreak: true);
        if (target.dics_staySkills.GetValueOrDefault(ModelSkill.sk_ID) is SkillItem_1003 holder)
        {
            // The holder may be another caster's skill, so the panel is added to its cast, not to
            // one here. Two bottles make a count of 2: the first solution leaves 1 and loads
            // another panel, the second leaves 0 and finishes.
            holder.casts[target].questionCount++;
            potion.Burst();
            potion.Object.RemoveAfter(Potion.BurstSeconds);
            return;
        }
        Stay(target);
        Hold(target);
        potion.BurstAndRoll(ahead, RollSeconds);
        var cast = casts[target] = new(potion, target);
        cast.fxTween_1 = this.Later(RollSeconds, () => LoadSpecialQuestion(cast));
    }

    /// <summary>A panel that is open has to be solved all the same, and the others with it.</summary>
    protected override void CutShort(Parkour_Role target, bool isReplaced)
    {
        if (!casts.Remove(target, out var cast))
            return;
        cast.Skills.Object.RemoveNow();
        // While the bottle rolls or a panel is announced, nothing would call back later, so the
        // racer is freed now and the timers are killed.
        if (!cast.IsPanelOpen)
            Free(cast);
    }

    private void Solved(Cast cast)
    {
        if (--cast.questionCount > 0)
            LoadSpecialQuestion(cast);
        else
            Finish(cast);
    }

    private void Finish(Cast cast)
    {
        // A cast no longer listed was cut short and has already left the racer's skills; only the
        // hold is still to be undone.
        if (casts.ContainsValue(cast))
            CompleteSkill(cast.targetRole);
        else
            Free(cast);
    }

    private void Free(Cast cast)
    {
        cast.fxTween_1?.Kill();
        cast.questionTween?.Kill();
        cast.Skills.Object.RemoveNow();
        cast.targetRole.list_OtherTextMeshs = null;
        LetGo(cast.targetRole);
    }
}
