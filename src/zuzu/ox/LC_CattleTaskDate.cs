namespace Zuzu;

/// <summary>What the child has gathered in the festival of the Ox.</summary>
public sealed class LC_CattleTaskDate(bool isOpenTask, int cattle, int cattleEnergy, int firecrackers, int sharesLeft)
{
    private const string HasPrize = "IsHaveRankAward", HasClosed = "IsPlayCLoseRankAni";

    private static readonly DayMark explained = new("IsNewRankStartAudioClip", "IsNewRankStartAudioClipTime");

    /// <summary>That of the child in the park; until its record has come, a closed festival.</summary>
    public static LC_CattleTaskDate Current
    {
        get
        {
            var park = LC_PersistentData.Instance;
            if (park.CattleTaskDateMgr == null)
                park.InitCattleTaskDate(isOpenTask: false, 0, 0, 0, 0);
            return park.CattleTaskDateMgr!;
        }
    }

    public bool IsActive { get; private set; } = isOpenTask;

    /// <summary>Whether invited friends are rewarded: they are not, unless a patch says so.</summary>
    public bool IsMainActive => false;

    /// <summary>In Unix seconds; long past until the school names another.</summary>
    public long EndTime { get; set; } = 1612713600;

    public bool HasEnded => NetTimeManager.Instance.UnixNow >= EndTime;

    public AmountData Cattle { get; } = new(cattle);
    public AmountData CattleEnergy { get; } = new(cattleEnergy);
    public AmountData FirecrackerAmount { get; } = new(firecrackers);

    /// <summary>How many more shares earn a firecracker today.</summary>
    public AmountData FirecrackerShareLeftAmount { get; } = new(sharesLeft);

    /// <summary>The names of invited friends for whom an ox is still to be paid.</summary>
    public string[]? InviteUserList { get; set; }

    /// <summary>The festival's page is to show an Ox when it next opens.</summary>
    public bool IsHaveRankAward
    {
        get => Device.Int(HasPrize) == 1;
        set
        {
            Device.Set(HasPrize, value ? 1 : 0);
            Device.Save();
        }
    }

    /// <summary>The close of today's ranking has been shown.</summary>
    public bool IsCloseRank { get => Device.Int(HasClosed) == 1; set => Device.Set(HasClosed, value ? 1 : 0); }

    /// <summary>Today's ranking has been announced.</summary>
    public bool IsPlayNewRankStartAudioClip { get => explained.IsSet; set => explained.IsSet = value; }

    private static Stage.Preferences Device => ZuzuApp.Preferences;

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
