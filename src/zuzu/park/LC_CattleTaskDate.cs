namespace Zuzu;

/// <summary>What the child has gathered in the festival of the Ox.</summary>
public partial class LC_CattleTaskDate(bool isOpenTask, int cattle, int cattleEnergy, int firecrackers, int sharesLeft)
{
    public bool IsActive { get; private set; } = isOpenTask;
    public AmountData Cattle { get; } = new(cattle);
    public AmountData CattleEnergy { get; } = new(cattleEnergy);
    public AmountData FirecrackerAmount { get; } = new(firecrackers);

    /// <summary>How many more shares earn a firecracker today.</summary>
    public AmountData FirecrackerShareLeftAmount { get; } = new(sharesLeft);

    /// <summary>The names of invited friends for whom an ox is still to be paid.</summary>
    public string[]? InviteUserList { get; set; }

    public void OpenCattleTask() => IsActive = true;

    public void CloseCattleTask() => IsActive = false;

    /// <summary>A counter that never falls below 0.</summary>
    public class AmountData(int amount)
    {
        public int Amount { get; private set; } = amount;

        public void AddAmount(int n) => Amount += Math.Max(0, n);

        public bool CanUse(int n) => n >= 1 && n <= Amount;

        public void UseAmount(int n) => Amount -= CanUse(n) ? n : 0;
    }
}
