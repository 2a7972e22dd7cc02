using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>How the effects of skills come, move and go. An effect owns its timers: when it is removed, they end.</summary>
public static class SkillEffects
{
    public const string Folder = "Prefabs/Parkour_Skill/";

    /// <summary>Seconds that an effect stays when it has done its work.</summary>
    public const double Linger = 0.1;

    public const float MagnetScale = 0.5f;

    /// <summary>How far a magnet pulls a racer before that has gone.</summary>
    public const float MagnetReach = 2;

    public const double MagnetLands = 0.9, ShrinkSeconds = 1;

    private const double WheelsStart = 0.45;
    private const double FairyFades = 0.66;
    private const double FarFlightSeconds = 1.5;

    public static SceneObject Make(string path, SceneObject? parent, float scale, Vector2 place)
    {
        var effect = Engine.Current.Library.Template(path).Copy(parent);
        (effect.Scale, effect.At) = (new(scale), place);
        return effect;
    }

    public static void RemoveAfter(this SceneObject effect, double seconds) =>
        effect.Components[0].Later(seconds, effect.RemoveNow);

    public static Vector2 MagnetPlace(Parkour_Role target) => target.Object.At - Vector2.UnitX;

    public static SceneObject StartWheels(SceneObject effect)
    {
        var wheels = effect.Get<Puppet>()!.Play("idle-qidong");
        wheels.Later(WheelsStart, () => wheels.Play("idle-zhaozi", loop: true));
        return effect;
    }

    /// <summary>The fairy appears, flies to a place and vanishes there.</summary>
    public static void FlyFairy(SceneObject effect, Vector2 to, double seconds, Easing easing)
    {
        var fairy = effect.Get<Puppet>()!.Play("idle-chuxian").Queue("idle", loop: true);
        effect.MoveTo(to, seconds).Ease(easing).OwnedBy(fairy);
        fairy.Later(seconds, () => fairy.Play("idle-xiaoshi"));
        effect.RemoveAfter(seconds + FairyFades + Linger);
    }

    public static void FlyFairyFar(SceneObject effect) => FlyFairy(effect, new(16, 3), FarFlightSeconds, Easing.Default);
}
