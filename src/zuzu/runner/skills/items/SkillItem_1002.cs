/*
 * Leaves pace, wheels and ending to SpeedSkill, and adds only the sound.
 */
namespace Zuzu;

/// <summary>The wheels of fire.</summary>
public sealed class SkillItem_1002 : SpeedSkill
{
    public override void ReceiveSkill(Parkour_Role target)
    {
        base.ReceiveSkill(target);
        PlayForChild(SkillSound.Wheels);
    }
}
