using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A skill of the child's racer. Its charges are found in the sky.</summary>
public abstract class PKA_Skill : Component
{
    private bool isPlaying;

    public abstract int skillId { get; }

    /// <summary>The charges that it holds.</summary>
    public int haveCount { get; private set; }

    protected PKA_Role role { get; private set; } = null!;

    public virtual void Init(PKA_Role owner) => (haveCount, role) = (0, owner);

    public virtual void GetSkill() => haveCount++;

    public bool IsCanReleaseSkill() => haveCount > 0 && !isPlaying;

    /// <summary>Spends a charge and begins, if it may.</summary>
    public void ReleaseSkill()
    {
        if (!IsCanReleaseSkill())
            return;
        isPlaying = true;
        haveCount--;
        PKA_Race.Hud.ChangeSkillUi_Release(skillId);
        Begin();
    }

    /// <summary>The racer has given a wrong answer while the skill is on.</summary>
    public virtual void ReceiveSkill()
    {
    }

    public virtual void EndSkill()
    {
        isPlaying = false;
        PKA_Race.Hud.ChangeSkillUi_EndSkill(skillId);
    }

    /// <summary>Makes one of the runner's effects in the pool of a racer.</summary>
    public SceneObject Load_fun(string name, SceneObject parent, float scale, Vector2 place)
    {
        parent.Find(name)?.Remove();
        return SkillEffects.Make(SkillEffects.Folder + name, parent.Find("FxPool"), scale, place);
    }

    public void PlaySkillClip(int index) => PKA_AudioClipsPool.Instance.PlaySkillClip(index);

    protected abstract void Begin();
}
