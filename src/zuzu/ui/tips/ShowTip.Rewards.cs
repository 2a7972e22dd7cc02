using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>What the child has just earned. All of it goes on while game time stands still.</content>
public sealed partial class ShowTip
{
    private const int Levels = 3;
    private const double Rises = 1.5, Stays = 2.5;

    private static readonly Vector2 Rise = new(0, 300), CoinsStart = new(0, -178);

    [Child(Tips + "Text_value")] private Label trans_EnergyGroup = null!;
    [Child(Tips + "Zqx_Effect")] private SceneObject Zqx_Effect = null!;
    [Child(Tips + "Zqx_Effect/target")] private SceneObject Zqx_target = null!;
    [Child(Tips + "Zqx_Effect/RawImage/Text_Zqx")] private Label Text_Zqx = null!;
    [Child(Tips + "Level_Effect")] private SceneObject Level_Effect = null!;
    [Child(Tips + "Lihua_Effect")] private SceneObject Lihua_Effect = null!;

    private readonly Dictionary<SceneObject, Motion> endings = [];

    /// <summary>The energy for a share rises over the page, a second after the child is back on it.</summary>
    public void ShareBackNum(int shownum) => Engine.Motions.Call(1, () =>
    {
        var gain = trans_EnergyGroup.Object;
        ShowFor(gain, Stays, () => gain.At = default);
        trans_EnergyGroup.Text = $"+{shownum}";
        gain.MoveBy(Rise, Rises).OnRealTime();
        GameSounds.Cheer(1);
    }).OwnedBy(this);

    /// <summary>Coins that were earned rise over the page.</summary>
    public void ShareAddZqx(int shownum)
    {
        var gain = Text_Zqx.Object.Parent!;
        ShowFor(Zqx_Effect, Stays, () => gain.At = CoinsStart);
        Zqx_target.Visible = false;
        Text_Zqx.Text = $"+{shownum}";
        gain.MoveBy(Rise, Rises).OnRealTime().OwnedBy(this);
        foreach (var delay in new[] { 0.15, 0.45, 1.5 })
            Zqx_target.Shake(8, 0.5).After(delay).OnRealTime().OwnedBy(this);
    }

    /// <summary>The mark of the mascot's new level flies to its place on the home page, and stays there.</summary>
    public void ShowLevel_Effect(int level)
    {
        const double flies = 2;
        var mark = Level_Effect.Find("RawImage")!;
        ShowFor(Level_Effect, flies, () =>
        {
            mark.At = default;
            MarkLevel(Scenes.First<MainPageUI>()?.Object, "userinfo/Image1/Image_Level", level);
        });
        MarkLevel(mark, "Text_Zqx/BB_Level", level);
        mark.MoveLocalTo(Level_Effect.Find("target")!.LocalAt, flies).Ease(Easing.InBack).OnRealTime().OwnedBy(this);
    }

    /// <summary>Fireworks.</summary>
    public void ShowLihua_Effect() => ShowFor(Lihua_Effect, 2);

    private static void MarkLevel(SceneObject? holder, string path, int level)
    {
        for (var each = 1; each <= Levels; each++)
            holder?.Find($"{path}{each}")?.Visible = each == level;
    }

    /// <summary>An effect that still runs comes to its end first.</summary>
    private void ShowFor(SceneObject effect, double seconds, Action? tidyUp = null)
    {
        endings.GetValueOrDefault(effect)?.Complete();
        effect.Visible = true;
        endings[effect] = Engine.Motions.Call(seconds, () =>
        {
            Engine.Motions.KillIn(effect);
            effect.Visible = false;
            tidyUp?.Invoke();
        }).OwnedBy(this);
    }
}
