using Stage;

namespace Zuzu;

/// <summary>Three wheels for a day of birth.</summary>
public sealed class BirthdayPicker : Component
{
    private const int UsualAge = 6;

    [Child("Year")] private SpinPicker year = null!;
    [Child("Month")] private SpinPicker month = null!;
    [Child("Day")] private SpinPicker day = null!;
    [Child("OK")] private Button ok = null!;

    /// <summary>Shows the wheels; only "OK" reports year, month and day. A day beyond the end of its month is the last one.</summary>
    public void Ask(Action<int, int, int> chosen)
    {
        Object.Visible = true;
        year.first = Clock.Now.Year - year.count + 1;
        year.Index = year.count - 1 - UsualAge;
        ok.Clicked.Set(() =>
        {
            Object.Visible = false;
            var (inYear, inMonth) = (year.first + year.Index, month.first + month.Index);
            chosen(inYear, inMonth, Math.Min(day.first + day.Index, DateTime.DaysInMonth(inYear, inMonth)));
        });
    }
}
