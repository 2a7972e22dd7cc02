using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>Three lists for a date of birth; that of the days follows the month and the leap years.</summary>
public sealed class AgeDropController : SingleFramework<AgeDropController>
{
    private const int FirstYear = 2000, February = 2;

    [Stored(Required = true)]
    public Dropdown? dropDown_Year { get; set; }

    [Stored(Required = true)]
    public Dropdown? dropDown_Mouth { get; set; }

    [Stored(Required = true)]
    public Dropdown? dropDown_Day { get; set; }

    /// <summary>Whether the year that was checked last is a leap year.</summary>
    public bool isBissextile { get; private set; }

    public override void Init()
    {
        InitDropDown(dropDown_Year!, FirstYear, Clock.Now.Year);
        InitDropDown(dropDown_Mouth!, 1, 12);
        InitDropDown(dropDown_Day!, 1, 31);
        dropDown_Mouth!.Changed.Add(place => UpdateDropDown(place + 1));
        dropDown_Year!.Changed.Add(_ =>
        {
            if (dropDown_Mouth.Chosen + 1 == February)
                UpdateDropDown(February);
        });
    }

    /// <summary>Fills a list with the numbers from one to another, and chooses the first.</summary>
    public void InitDropDown(Dropdown dropdown, int begin, int end) =>
        dropdown.Options =
            [.. Enumerable.Range(begin, Math.Max(0, end - begin + 1)).Select(number => number.ToString(CultureInfo.InvariantCulture))];

    /// <summary>Fills the list of days for a month.</summary>
    public void UpdateDropDown(int month)
    {
        if (month is < 1 or > 12)
            return;
        var year = int.Parse(dropDown_Year!.Text, CultureInfo.InvariantCulture);
        InitDropDown(dropDown_Day!, 1, month != February ? DateTime.DaysInMonth(year, month) : CheckYear(year) ? 29 : 28);
    }

    public bool CheckYear(int year) => isBissextile = year % 4 == 0 && year % 100 != 0 || year % 400 == 0;
}
