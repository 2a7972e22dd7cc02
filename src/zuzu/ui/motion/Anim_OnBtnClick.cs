using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Lets a button dip and spring back instead of sinking.</summary>
public sealed class Anim_OnBtnClick : Component
{
    private const double Beat = 0.1;

    /// <summary>The scale while it is pressed.</summary>
    public Vector2 v3Small = new(0.85f);

    private Button? _btnTemp;

    protected override void OnCreated()
    {
        _btnTemp = Get<Button>();
        _btnTemp?.Sinks = false;
    }

    protected override void OnPointerDown(Pointer pointer) => Dip()?.Ease(Easing.InBack);

    protected override void OnPointerUp(Pointer pointer) => Dip()?.Then(() => Object.ScaleTo(1, Beat).Ease(Easing.OutBack));

    private Tween<Vector2>? Dip()
    {
        if (_btnTemp.Live() is not { Interactable: true })
            return null;
        foreach (var motion in Engine.Motions.Of(Object).Where(motion => motion.Target == Object))
            motion.Complete(callBack: false);
        return Object.ScaleTo(v3Small, Beat);
    }
}
