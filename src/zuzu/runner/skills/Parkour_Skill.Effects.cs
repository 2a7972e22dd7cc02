using System.Numerics;
using Stage;

namespace Zuzu;

// What several skills show, play and do.
public abstract partial class Parkour_Skill
{
    private const string Pool = "FxPool";
    private const string Shield = Pool + "/Skill_1(Clone)";
    private const double IdeaSeconds = 0.85;

    /// <summary>Shows an effect in the pool of an object; if that has none, at the top of its world.</summary>
    public SceneObject Load_fun(string template, SceneObject parent, float scale, Vector2 place)
    {
        if (parent.Find(template) is { } earlier)
            this.Later(SkillEffects.Linger, earlier.Remove);
        var pool = parent.Find(Pool) ?? parent.Above<Stage.World>()?.Object;
        return SkillEffects.Make(SkillEffects.Folder + template, pool, scale, place);
    }

    /// <summary>Lets the shield of a racer wobble, which has just kept a skill off.</summary>
    public void Skill_Invalid(Parkour_Role target) =>
        target.Object.Find<Puppet>(Shield)?.Play("fangyu").Queue("idle", loop: true);

    /// <summary>Plays one of the sounds of <see cref="SkillSound"/>.</summary>
    public void PlaySkillClip(int index) => RunnerSound.Play(Parkour_UIManager.Instance.skillClips[index]);

    /// <summary>The cleanse: ends all that others have put on a racer and that can be relieved.</summary>
    public void BreakDeBuffTypeSkill(Parkour_Role target)
    {
        var relieved = target.dics_staySkills.Values.Where(static skill =>
            skill.ModelSkill is { sk_IsUseSelf: false, sk_IsCanRelieve: true });
        foreach (var skill in relieved.ToList())
            skill.BreakSkill(target);
    }

    /// <summary>Sets the speed of a racer as a multiple of its own, unless its run is over. The latest to do so wins.</summary>
    protected static void SetPace(Parkour_Role role, float factor)
    {
        if (role.RoleState is not (RoleStateType.victory or RoleStateType.defeated))
            role.RunSpeed = role.DefaultSpeed * factor;
    }

    /// <summary>Plays a sound if the child is the caster or the target.</summary>
    protected void PlayForChild(int sound, Parkour_Role? target = null)
    {
        if (Caster.IsPlayer || target is { IsPlayer: true })
            PlaySkillClip(sound);
    }

    /// <summary>Answers the caster's question, or closes the panel that stands in its place, with a flash of an idea.</summary>
    protected void AnswerForCaster(float flashScale, Vector2 flashPlace)
    {
        if (Caster is { IsPlayer: true, IsAnsProblem: true })
            SpecialQuestionBank.Instance.Finish_fun();
        else
            Caster.RoleAnsRight();
        Load_fun("Skill_4_1", Caster.Object, flashScale, flashPlace).RemoveAfter(IdeaSeconds);
    }

    /// <summary>Cleanses a racer and puts a shield around it for a while; of two shields the longer one counts.</summary>
    protected void Protect(Parkour_Role target, double seconds, bool shimmers)
    {
        BreakDeBuffTypeSkill(target);
        target.IsProtected = true;
        var shield = Load_fun("Skill_1", target.Object, 2, new(0, 4));
        shield.Get<Puppet>()!.Play("chuxian").Queue("idle", loop: shimmers);
        this.Later(seconds, () =>
        {
            shield.RemoveNow();
            target.IsProtected = target.Find(Shield) != null;
        });
    }
}
