using Stage;

namespace Zuzu;

/// <content>What the child has just earned.</content>
public sealed partial class ShowTip
{
    [Child("ShowTipPager/ShowTipPage/EnergyGroup")] private Label trans_EnergyGroup = null!;

    /// <summary>The energy for a share rises over the page, a second after the child is back on it.</summary>
    public void ShareBackNum(int shownum) => Engine.Start(RaiseEnergy(shownum), this);

    private IEnumerator<Wait> RaiseEnergy(int energy)
    {
        yield return Wait.RealSeconds(1);
        var gain = trans_EnergyGroup.Object;
        trans_EnergyGroup.Text = $"+{energy}";
        gain.Visible = true;
        gain.LocalAt = default;
        gain.MoveLocalTo(new(0, 300), 1.5).OnRealTime();
        GameSounds.Cheer(1);
        yield return Wait.RealSeconds(2.5);
        gain.Visible = false;
    }
}
