using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The first page: it brings a child from the start of the program to the home page.</summary>
public sealed partial class LoadingPage : Component
{
    private const string FirstRunKey = "PlayerFirstLoading";

    [Child("Progress/Bar/Fill")] private Picture img = null!;
    [Child("Progress/Bar/Ahead")] private Picture img1 = null!;
    [Child("Progress")] private SceneObject progressObj = null!;
    [Child("StartAni")] private SceneObject startAni = null!;
    [Child("FirstLoadPage")] private SceneObject FirstLoadPage = null!;
    [Child("FirstLoadPage/Bar/Fill")] private Picture firstImg = null!;
    [Child("FirstLoadPage/LoadText1")] private Label LoadText1 = null!;
    [Child("StartAni/huawei")] private SceneObject huawei = null!;
    [Child("FirstLoadPage/huawei1")] private SceneObject huawei1 = null!;
    [Child("FirstLoadPage/Welcome")] private SoundSource welcome = null!;

    private SceneLoad? async;
    private bool isFirstRun;
    private bool loginbeforeswitch;
    private bool initGame;

    // what has to be there before the home page opens
    private bool gameConfig;
    private bool getUserData;
    private bool getHomeData;
    private bool getUserInfo;
    private bool luaHotfix;

    /// <summary>The page while it is there.</summary>
    public static LoadingPage? Inst { get; private set; }

    /// <summary>Says what is going on.</summary>
    [Child("Progress/LoadText")] public Label LoadText = null!;

    protected override void OnCreated()
    {
        // whoever waits here sees so, also parents who read what they agree to
        Global.isStudying = false;
        BindingUpdateBtn();
        if (DataManager.DeletionIsOpen)
            Ask(ErrorCode.EditionSlow, DataManager.Instance.SettleDeletion, Begin);
        else
            Begin();
    }

    /// <summary>The start begins only once somebody has agreed; game time stands still until then.</summary>
    private void Begin()
    {
        if (Global.userInfo.IsRegister)
        {
            NextAwake();
            return;
        }
        var tip = Library.Template("Tips/agreement").Copy(Object).Get<AgreementTip>()!;
        Clock.Hold(tip);
        tip.AgreeAction = () =>
        {
            Clock.Release(tip);
            NextAwake();
        };
    }

    protected override void OnFrame()
    {
        if (async != null)
        {
            LoadText.Text = "正在加载场景, 请稍候...";
            ShowProgress(0.7f * async.Progress + (async.Progress >= 0.85f ? 0.35f : 0));
        }
        else
            checkEnterGame();
    }

    protected override void OnHidden()
    {
        Nimbo_Messager.Instance1?.RemoveListener<GameManagerLoadMessage>(loadGameManager);
        Inst = null;
    }

    /// <summary>Opens the home page once all is there, and a new child has been welcomed.</summary>
    public void checkEnterGame()
    {
        if (!(gameConfig && getUserData && getHomeData && getUserInfo && luaHotfix) || welcome.IsPlaying)
            return;
        gameConfig = getUserData = getHomeData = getUserInfo = luaHotfix = false;
        ZuzuApp.Preferences.Set(FirstRunKey, FirstRunKey);
        MainManager.Instance.InitGameManager();
        async = Scenes.LoadInBackground("MainPage");
    }

    /// <summary>Shows how much of the content is there. The app's scripts run when all is.</summary>
    public bool loadGameManager(BaseMessage message)
    {
        var progress = ((GameManagerLoadMessage)message).Progress;
        ShowProgress(progress);
        img1.Amount = progress + 0.15f;
        LoadText1.Text = LoadText.Text + (progress * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%";
        if (progress != 1 || initGame)
            return true;
        initGame = true;
        Engine.Motions.Call(0.02, InitGameOver);
        return true;
    }

    /// <summary>Runs the scripts that mend the app.</summary>
    public void InitGameOver()
    {
        Global.isWeekPlanTipLastWorld = "LoadingPage";
        ErrorUI.Instance.SetMsg(ErrorCode.NoPatches, 2f);
        LoadText.Text = "正在处理学习信息, 请稍候...";
        LuaManager.Instance.UpdateLua(() =>
        {
            luaHotfix = true;
            ErrorUI.Instance.CallOffMsgTip(ErrorCode.NoPatches);
        });
    }

    private void ShowProgress(float progress) => img.Amount = firstImg.Amount = progress;

    private void ShowFirstRun()
    {
        isFirstRun = ZuzuApp.Preferences.Text(FirstRunKey) == "";
        FirstLoadPage.Visible = isFirstRun;
        startAni.Visible = progressObj.Visible = !isFirstRun;
        LoadText.Object.Visible = LoadText1.Object.Visible = false;
    }
}
