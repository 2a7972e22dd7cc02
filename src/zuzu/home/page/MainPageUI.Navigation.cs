using Stage;

namespace Zuzu;

/// <content>The ways from the home page to everything else.</content>
public sealed partial class MainPageUI
{
    [Child("Places/Main")] private CustomBtn btnMain = null!;
    [Child("Places/Recommend")] private CustomBtn btnRecommend = null!;
    [Child("Places/Monster")] private Button btnMonster = null!;
    [Child("Places/Room")] private Button btnRoom = null!;
    [Child("Btn_Game")] private Button btnGame = null!;
    [Child("Zuzu")] private HomeMascot mascot = null!;

    /// <summary>Goes to another scene by way of the loading scene.</summary>
    public static void LoadNextScene(string sceneName)
    {
        if (sceneName == "VavarAvur")
            DataManager.Instance.GetZuzuLevelData(null);
        ToolKit.loadName = sceneName;
        Scenes.Load("loading");
    }

    private void BindEvent()
    {
        Nimbo_Messager.Instance.AddListener<MainPageTipBeginMessage>(BeginTipMessage);
        btnMain.onClick.Add(ShowMyClassList);
        btnRecommend.onClick.Add(() =>
        {
            btnMain.isOn = true;
            SayNotYet();
        });
        btnRoom.Clicked.Add(() => Visit("VavarAvur", "Pindle家"));
        btnMonster.Clicked.Add(() => Visit("MonsterHouse", "怪兽屋"));
        btnGame.Clicked.Add(() => Visit("LC_Hall", "LC_Game"));
    }

    /// <summary>Goes to a place and counts the visit, if the place is there.</summary>
    private void Visit(string scene, string usage)
    {
        if (!Library.HasScene(scene) && Md5Manager.Instance.GetAbMd5Config(scene) == null)
        {
            SayNotYet();
            return;
        }
        LoadNextScene(scene);
        ToolKit.UM_Event(usage);
    }

    /// <summary>The mascot says that there is nothing to see there yet.</summary>
    private void SayNotYet()
    {
        ShowTip.Instance.ShowMessageDelayHide("这里还没有准备好哦！");
        mascot.Say("not-yet");
    }
}
