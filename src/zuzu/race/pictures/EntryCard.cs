using Stage;

namespace Zuzu;

/// <summary>The face of the entry card, in the hall and in the picture that is saved.</summary>
public sealed class EntryCard : Component
{
    [Child("name/Text")] private Label txt_name = null!;
    [Child("sex/Text")] private Label txt_sex = null!;
    [Child("number/Text")] private Label txt_number = null!;
    [Child("road/Text")] private Label txt_road = null!;
    [Child("time/Text")] private Label txt_race2Time = null!;

    public void Fill()
    {
        var race = LC_RaceDataMgr.Instance;
        (txt_name.Text, txt_number.Text) = (Label.Literal(race.Race_Name), Label.Literal(race.Race_CodeNumber));
        (txt_sex.Text, txt_road.Text) = (race.Race_Sex, race.Race_Group);
        txt_race2Time.Object.Parent!.Visible = race.IsSelectRace2Time;
        txt_race2Time.Text = $"{race.Race2_StartTime:MM月dd日 HH:mm}-{race.Race2_EndTime:HH:mm}";
    }
}
