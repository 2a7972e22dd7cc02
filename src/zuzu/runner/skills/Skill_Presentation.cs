/*
 * Plays the look of seven skills by id: Skill_Manger_fun picks a show, which copies a template and
 * leaves the rest to timers and motions. Cost, cooldown and the list of staying skills play no
 * part, yet racers do change: the shield sets IsProtected, which the frog and the potion heed, the
 * frog hides the body, and the magnet moves and shrinks its target. Magnet and whirlwind have a
 * second half, started separately by Skill_6_1 and Skill_7_1.
 */
using System.Numerics;
using Stage;
using static Zuzu.SkillEffects;

namespace Zuzu;

/// <summary>Shows the effects of skills between two racers, by numbers of its own and without their rules.</summary>
public sealed class Skill_Presentation : SingleFramework<Skill_Presentation>
{
    private const double LongSeconds = 20;
    private const double FrogSeconds = 5;
    private const double MarkAfter = 0.5, MarkStays = 5;
    private const double WindAfter = 0.5, WindSeconds = 0.9;
    private const float ScaleAfterMagnet = 0.3f;

    public string Path_1 = Folder + "Skill_1";
    public string Path_2 = Folder + "Skill_2";
    public string Path_3 = Folder + "Skill_3";
    public string Path_4 = Folder + "Skill_4";
    public string Path_5 = Folder + "Skill_5";
    public string Path_6 = Folder + "Skill_6";
    public string Path_7_1 = Folder + "Skill_7_1";
    public string Path_7_2 = Folder + "Skill_7_2";

    /// <summary>Shows one of 1001 to 1007; any other id shows nothing.</summary>
    /// <param name="action">Called when the magnet has pulled its target in.</param>
    public void Skill_Manger_fun(int id, Parkour_Role Initiate, Parkour_Role Target, Action? action)
    {
        Action<Parkour_Role, Parkour_Role>[] shows =
            [Skill_1, Skill_2, Skill_3, Skill_4, Skill_5, (from, to) => Skill_6(from, to, action), Skill_7];
        // Out of range gives null, so 1000 (index -1) and 1008 (index 7) do nothing. 1003 is index
        // 2, the wheels, although SkillItem_1003 is a potion.
        shows.ElementAtOrDefault(id - 1001)?.Invoke(Initiate, Target);
    }

    /// <summary>Copies a template directly under an object.</summary>
    public SceneObject Load_fun(string path, SceneObject parent, float scale, Vector2 place) => Make(path, parent, scale, place);

    /// <summary>The shield; it does protect.</summary>
    public void Skill_1(Parkour_Role Initiate, Parkour_Role Target)
    {
        Target.IsProtected = true;
        var shield = Load_fun(Path_1, Target.Object, 2, new(0, 4));
        shield.Get<Puppet>()!.Play("chuxian").Queue("idle").Later(LongSeconds, () => Target.IsProtected = false);
        // The timer that clears IsProtected belongs to the shield and ends with it, so the shield
        // has to outlast it: 20.1 s against 20.
        shield.RemoveAfter(LongSeconds + Linger);
    }

    /// <summary>The shield keeps something off.</summary>
    public void Skill_1_1(Parkour_Role Initiate, Parkour_Role Target) =>
        Target.Object.Find<Puppet>("Skill_1(Clone)")?.Play("fangyu").Queue("idle");

    /// <summary>The frog.</summary>
    public void Skill_2(Parkour_Role Initiate, Parkour_Role Target)
    {
        if (Target.IsProtected)
        {
            Skill_1_1(Initiate, Target);
            return;
        }
        var spell = Load_fun(Path_2, Target.Object, 3, Vector2.Zero).Get<FrogSpell>()!;
        spell.Begin(Target.RoleMeshRenderer, null);
        // If Skill_2_1 ends the frog at 2 s, the spell is gone by 2.4 s and takes this timer with
        // it.
        spell.Later(FrogSeconds, () => EndFrog(spell, Target));
    }

    /// <summary>The frog turns back.</summary>
    public void Skill_2_1(Parkour_Role Initiate, Parkour_Role Target)
    {
        if (Target.Object.Find<FrogSpell>("Skill_2(Clone)") is { } spell)
            EndFrog(spell, Target);
    }

    /// <summary>The wheels of fire.</summary>
    public void Skill_3(Parkour_Role Initiate, Parkour_Role Target) =>
        StartWheels(Load_fun(Path_3, Target.Object, 1, Vector2.Zero)).RemoveAfter(LongSeconds + Linger);

    /// <summary>The fairy.</summary>
    public void Skill_4(Parkour_Role Initiate, Parkour_Role Target) => FlyFairyFar(Load_fun(Path_4, Target.Object, 5, new(0, 2)));

    /// <summary>The slow potion.</summary>
    public void Skill_5(Parkour_Role Initiate, Parkour_Role Target)
    {
        var potion = Load_fun(Path_5, Target.Object, 3, Vector2.Zero).Get<Potion>()!;
        potion.Throw(Initiate, Potion.OverHead, Potion.FlightSeconds(Initiate, Target)).Then(() =>
        {
            // Asked on landing, not at the throw, so a shield raised during the flight still
            // counts.
            if (Target.IsProtected)
            {
                Skill_1_1(Initiate, Target);
                potion.BounceOff(Potion.FarAway, Easing.Default);
                return;
            }
            potion.Burst();
            potion.Later(MarkAfter, potion.ShowMark);
            // Counted from the burst: 1 + 5 + 0.1 = 6.1 s. The mark comes at 0.5 s and goes only
            // with the whole effect.
            potion.Object.RemoveAfter(Potion.BurstSeconds + MarkStays + Linger);
        });
    }

    /// <summary>The magnet pulls its target in.</summary>
    public void Skill_6(Parkour_Role Initiate, Parkour_Role Target, Action? action)
    {
        // The magnet shares the target's parent; as its child it would be moved and shrunk to
        // nothing along with it.
        var magnet = Load_fun(Path_6, Target.Object.Parent!, MagnetScale, MagnetPlace(Target)).Get<Puppet>()!.Play("luodi");
        magnet.Later(MagnetLands, () =>
        {
            magnet.Play("cili", loop: true);
            Draw(Target, -MagnetReach, scale: 0).Then(() => action?.Invoke());
        });
    }

    /// <summary>The magnet lets its target out again.</summary>
    public void Skill_6_1(Parkour_Role Initiate, Parkour_Role Target)
    {
        var magnet = Target.Object.Parent!.Find<Puppet>("Skill_6(Clone)");
        magnet?.Play("shifang", loop: true).Object.RemoveAfter(ShrinkSeconds + Linger);
        // The way counts from where the racer is now, so the pull has to be over: from 10 it went
        // to 8, and now returns to 10, at scale 0.3.
        Draw(Target, MagnetReach, ScaleAfterMagnet);
    }

    /// <summary>The whirlwind is called.</summary>
    public void Skill_7(Parkour_Role Initiate, Parkour_Role Target) =>
        Load_fun(Path_7_1, Initiate.Object, 2, new(3, -7)).RemoveAfter(WindSeconds + Linger);

    /// <summary>The whirlwind comes over its target.</summary>
    public void Skill_7_1(Parkour_Role Initiate, Parkour_Role Target) =>
        Target.Later(WindAfter, () => Load_fun(Path_7_2, Target.Object, 2, new(11, 1)).RemoveAfter(WindSeconds + Linger));

    private static void EndFrog(FrogSpell spell, Parkour_Role target) => spell.End(() =>
    {
        // Runs 0.3 s after End was called, on a timer of the spell, so the spell must not be
        // removed before this.
        target.RoleMeshRenderer.Enabled = true;
        spell.Object.RemoveAfter(Linger);
    });

    private Motion Draw(Parkour_Role target, float way, float scale)
    {
        target.Object.MoveXTo(target.Object.At.X + way, ShrinkSeconds).OwnedBy(this);
        // Both motions take 1 s, so whoever waits for the scaling finds the move done too.
        return target.Object.ScaleTo(scale, ShrinkSeconds).OwnedBy(this);
    }
}
