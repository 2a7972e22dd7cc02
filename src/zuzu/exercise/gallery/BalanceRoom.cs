using Stage;

namespace Zuzu;

/// <summary>Opens the balance in the gallery as the mascot's room does.</summary>
public sealed class BalanceRoom : Component
{
    [Child("Panel/Balance")] private NimboBalance balance = null!;

    public void Open(bool isFirstTime)
    {
        balance.Object.Parent!.Visible = true;
        if (isFirstTime)
            balance.FirstLoadStep1();
        else
            balance.SecondLoad();
    }

    /// <summary>The balance leaves the clock at the half speed of the room.</summary>
    protected override void OnRemoved() => Clock.Scale = 1;
}
