using System.Globalization;

namespace Zuzu;

public sealed partial class UserSetting
{
    public bool isStayMainParts;

    /// <summary>The last world of the monster house's hard mode.</summary>
    public int lastHardMonsterWorld = -1;

    /// <summary>The page that a lesson returns to.</summary>
    public string lastMenuSceneName { get => Device.Text("lastMenuSceneName", "MainPage"); set => Device.Set("lastMenuSceneName", value); }

    /// <summary>The lesson entered last; each course package has its own.</summary>
    public int LastIntoWorldNumber { get => PreferencesFactory.GetInt(LastIntoKey, -1); set => PreferencesFactory.SetInt(LastIntoKey, value); }

    /// <summary>The part of a lesson entered last; known while the course is open.</summary>
    public string LastIntoLevel
    {
        get => Player.LastIntoLevelNumber;
        set
        {
            Player.LastIntoLevelNumber = value;
            Player.UpdatePreferences();
        }
    }

    /// <summary>The last world of the monster house; known while the course is open.</summary>
    public int lastMonsterWorld
    {
        get => Player.lastMonsterWorld;
        set
        {
            Player.lastMonsterWorld = value;
            Player.UpdatePreferences();
        }
    }

    public int LastCompleteWorld { get => PreferencesFactory.GetInt("_LCW", -1); set => PreferencesFactory.SetInt("_LCW", value); }

    /// <summary>The child is in the monster house.</summary>
    public bool isStayMonsterHouse { get; set; }

    /// <summary>The door of the monster house that was opened last.</summary>
    public int MonsterIndex { get; set; }

    /// <summary>The plan of the week; a new one is announced.</summary>
    public string WeekPlanTime
    {
        get => PreferencesFactory.GetString("WeakPlanTime");
        set
        {
            var isNew = value != "" && value != WeekPlanTime;
            PreferencesFactory.SetString("WeakPlanTime", value);
            PreferencesFactory.Save();
            if (isNew)
                Nimbo_Messager.Instance.TriggerMessage(new MessageCallBack("WeakPlanTime"));
        }
    }

    private static Player Player => GameManager.Instance!.Player!;

    private static string LastIntoKey => Global.userInfo.CurrentClassId.ToString(CultureInfo.InvariantCulture) + "_LastInto";
}
