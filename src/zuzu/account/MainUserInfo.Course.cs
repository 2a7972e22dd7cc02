namespace Zuzu;

public sealed partial class MainUserInfo
{
    /// <summary>The course package in use, -1 for none; each user has its own.</summary>
    public int CurrentClassId
    {
        get => PreferencesFactory.GetInt("CurrentClassId", -1);
        set => PreferencesFactory.SetInt("CurrentClassId", value);
    }

    public int CurrentClassType { get => Device.Int("CurrentClassType", -1); set => Device.Set("CurrentClassType", value); }

    /// <summary>The grade that the course is chosen for, such as "幼升小"; a known one is never replaced by none.</summary>
    public string StudyStage
    {
        get => Device.Text("StudyStage");
        set
        {
            if (value == "" && StudyStage != "")
            {
                DataManager.Instance.SetUserStagedata(StudyStage);
                return;
            }
            Device.Set("StudyStage", value);
            Global.CurrTeaId = value switch { "幼升小" => 1, "一年级" => 2, "二年级" => 3, _ => Global.CurrTeaId };
        }
    }

    public string FirstStage { get => Device.Text("FirstStage"); set => Device.Set("FirstStage", value); }

    /// <summary>The grade that the child is really in, as the parents set it.</summary>
    public string TrueStudyStage
    {
        get => Device.Text("trueStudyStage");
        set
        {
            var stage = value switch { "小班" => "大班", "幼升小" => "一年级", _ => value };
            if (stage != "" && stage != TrueStudyStage)
            {
                Device.Set("trueStudyStage", stage);
                DataManager.Instance.SetUserTrueStagedata(stage);
            }
            Notify("usertruestage");
        }
    }

    /// <summary>The first real grade that was ever set: later ones do not replace it.</summary>
    public string FirstStudyStage
    {
        get => Device.Text("firsttrueStudyStage");
        set
        {
            if (FirstStudyStage == "")
                Device.Set("firsttrueStudyStage", value);
        }
    }

    public string OldPlayerStudyStage
    {
        get => PreferencesFactory.GetString("O_P_S_S");
        set => PreferencesFactory.SetString("O_P_S_S", value);
    }
}
