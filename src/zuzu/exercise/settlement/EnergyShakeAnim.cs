using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The lesson's energy counter shakes and counts up when energy arrives.</summary>
public sealed class EnergyShakeAnim : SingleFramework<EnergyShakeAnim>
{
    /// <summary>In front of the settlement.</summary>
    private const int Front = 81;

    [Child("ScoreGroup")] private SceneObject counter = null!;
    [Child("ScoreGroup/nengliang")] private Puppet _energyShake = null!;
    [Child("ScoreGroup/Score")] private Label _TextWorldEnergy = null!;
    [Child("LevelEnergy/Img_energyFill")] private Picture _LvEnergyFill = null!;
    [Child("LevelEnergy/Text_NowLvEnergy")] private Label _TextEnergyNow = null!;

    /// <summary>Energy is on its way here: the child sees where it flies.</summary>
    public void ComeForward() => counter.Order = Front;

    public void PlayEnergyAnim()
    {
        var lesson = GameManager.Instance!.Worlds.Selected!;
        var total = lesson.Levels?.Selected is { ismonster: true } ? lesson.LevelMonsterScoreCountTotal() : lesson.LevelScoreCountTotal();
        _TextWorldEnergy.Object.ScaleYTo(0.15f, 0.3).Ease(Easing.Linear).Then(() =>
        {
            _TextWorldEnergy.Text = total.ToString(CultureInfo.InvariantCulture);
            _TextWorldEnergy.Object.ScaleYTo(1, 0.3).Ease(Easing.OutBack);
        });
        _energyShake.Play("yaohuang").Queue("idle");
        SetLevelEnergy(total, lesson.LevelScoreTargetCountTotal());
    }

    private void SetLevelEnergy(int now, int target) =>
        _LvEnergyFill.FillTo(target > 0 ? (float)now / target : Math.Sign(now), 1).Ease(Easing.Linear)
            .Then(() => _TextEnergyNow.Text = now.ToString(CultureInfo.InvariantCulture));
}
