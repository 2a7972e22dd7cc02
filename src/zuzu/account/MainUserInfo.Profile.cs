namespace Zuzu;

public sealed partial class MainUserInfo
{
    /// <summary>What the games call a child whose name nobody has entered.</summary>
    public const string UsualName = "小学童";

    /// <summary>Told once a changed profile is whole.</summary>
    public const string ProfileNotice = "userinfo";

    public string NameInGames => Name == "" ? UsualName : Name;

    /// <summary>The child's name.</summary>
    public string Name
    {
        get => Device.Text("Name");
        set
        {
            Device.Set("Name", value);
            Notify("username");
        }
    }

    /// <summary>The path of the child's picture on the picture host.</summary>
    public string UserIcon
    {
        get => Device.Text("UserIcon");
        set
        {
            Device.Set("UserIcon", value);
            Notify("usericon");
        }
    }

    /// <summary>"男" or "女".</summary>
    public string Sex { get => Device.Text("Sex", "男"); set => Device.Set("Sex", value); }

    public string School { get => Device.Text("School"); set => Device.Set("School", value); }
    public string Province { get => Device.Text("Province"); set => Device.Set("Province", value); }
    public string City { get => Device.Text("City"); set => Device.Set("City", value); }
    public string District { get => Device.Text("District"); set => Device.Set("District", value); }

    public int BabyYear { get => Device.Int("BabyYear", 1970); set => Device.Set("BabyYear", value); }
    public int BabyMonth { get => Device.Int("BabyMonth", 1); set => Device.Set("BabyMonth", value); }
    public int BabyDay { get => Device.Int("BabyDay", 1); set => Device.Set("BabyDay", value); }

    /// <summary>Full years since the day of birth, -1 before the year of birth. Setting n puts the birth n - 1 years back from today.</summary>
    public int BabyAge
    {
        get
        {
            var today = Today;
            if (today.Year < BabyYear)
                return -1;
            var birthdayIsAhead = (today.Month, today.Day).CompareTo((BabyMonth, BabyDay)) < 0;
            return today.Year - BabyYear - (birthdayIsAhead ? 1 : 0);
        }
        set => SetBirth(Today.AddYears(1 - value));
    }

    /// <summary>The age as pages show it. A birthday that nobody has told reads as one in 1970.</summary>
    public string BabyAgeText => BabyAge > 49 ? "未填写" : $"{BabyAge}岁";

    /// <summary>The Unix time at which the day of birth began here; 0 when the year is unknown.</summary>
    public double BirthDay
    {
        get => BabyYear == 0 ? 0 : (new DateTime(BabyYear, BabyMonth, BabyDay) - LocalEpoch).TotalSeconds;
        set => SetBirth(LocalEpoch.AddSeconds(value));
    }

    private static DateTime Today => Stage.Engine.Current.Clock.Now.DateTime.Date;

    private static DateTime LocalEpoch => DateTime.UnixEpoch + Stage.Engine.Current.Clock.Now.Offset;

    private void SetBirth(DateTime day) => (BabyYear, BabyMonth, BabyDay) = (day.Year, day.Month, day.Day);
}
