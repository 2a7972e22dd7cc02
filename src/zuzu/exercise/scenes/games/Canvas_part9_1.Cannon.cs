using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>A sign's way from its button, through the cannon, into the middle stone.</content>
public sealed partial class Canvas_part9_1
{
    private const int Resting = 0, Pressed = 1, FlyingSign = 2;
    /// <summary>Where the bullet is when it has left the barrel, counted from the place where it is kept.</summary>
    private const float OutOfBarrel = -324;
    private static readonly string[] signs = [">", "=", "<"];

    [Child("GameGroup/Emitter")] private Button[] EmitterTrans = null!;
    [Child("GameGroup/EmitterItem/Emitter")] private Puppet cannon = null!;
    [Child("GameGroup/EmitterItem/Emitter/Image")] private SceneObject mouth = null!;
    [Child("GameGroup/MaskBullet")] private SceneObject magazine = null!;
    [Child("GameGroup/MaskBullet/Bullet")] private SceneObject bullet = null!;

    private List<SceneObject> GuideTrans => [.. EmitterTrans.Select(static button => button.Object.Children[Resting])];

    /// <summary>Fires a sign, if the stones are on their way.</summary>
    public void OnBtnEmitterClick(int index)
    {
        GameSounds.Tap();
        if (travel is not { Playing: true })
            return;
        travel.Pause();
        Watch(Fire(index), () => JudgeResult((TaskAnswer)index));
    }

    private void InitCannon()
    {
        foreach (var (index, button) in EmitterTrans.Index())
        {
            button.Clicked.Add(() => OnBtnEmitterClick(index));
            GlobalFunManager.AddAnim_BtnOnClick(button);
        }
    }

    private IEnumerator<Wait> Fire(int index)
    {
        yield return Wait.For(Load(EmitterTrans[index].Object));
        bullet.Children[0].Get<Label>()!.Text = signs[index];
        bullet.WorldAt = mouth.WorldAt;
        cannon.Play("fashe").Queue("idle", loop: true);
        yield return Wait.RealSeconds(0.85);
        GameSounds.Play(EffectAudioClips[Shot]);
        bullet.Visible = true;
        yield return Wait.For(bullet.MoveYTo(OutOfBarrel, 0.15));
        bullet.PutUnder(middle.Object.Parent, keepPlace: true);
        yield return Wait.For(bullet.MoveLocalTo(Vector2.Zero, 0.6));
        bullet.Visible = false;
        bullet.PutUnder(magazine);
        middle.Text = signs[index];
    }

    /// <summary>The sign of a button flies into the cannon, and a new one appears in its place.</summary>
    private Motion Load(SceneObject button)
    {
        var sign = button.Children[FlyingSign];
        var (look, home) = (sign.Get<Visual>()!, sign.LocalAt);
        ShowPressed(button, true);
        return new Sequence(sign).Append(sign.MoveWorldTo(mouth.WorldAt, 0.75)).Append(look.FadeTo(0, 0.5)).Then(() =>
        {
            ShowPressed(button, false);
            sign.LocalAt = home;
            look.FadeTo(1, 0.5).After(0.1);
        });
    }

    private static void ShowPressed(SceneObject button, bool isPressed) =>
        (button.Children[Resting].Visible, button.Children[Pressed].Visible) = (!isPressed, isPressed);
}
