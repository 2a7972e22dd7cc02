using Stage;

namespace Zuzu;

/// <summary>The root of the scene of one lesson: gathers the buttons of its parts, and shows the page that fits the course.</summary>
public sealed class MainPartsControl : SingleFramework<MainPartsControl>
{
    /// <summary>The buttons of the parts, in their order.</summary>
    public readonly List<LevelButton> list_levelButton = [];

    [Child("CreatePartsContent")] private SceneObject _Trans_CreatePartsContent = null!;
    [Child("ScrollView_Part")] private ScrollArea _scrViewContentPartGroup = null!;

    /// <summary>The buttons are made while the scene wakes, so this waits for its first frame.</summary>
    public MainPartsControl() => isInitOnAwake = false;

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    /// <summary>Older packages, courses without a plan and challenges have a plain list of parts.</summary>
    private static bool IsPlain => ToolKit.PartShowType != LevelAbType.Common || !Course.HasCompanions;

    public override void Init()
    {
        meminfo.gc_Collect();
        InitLevelButton();
        ToolKit.worldIndex = -1;
        Global.setting.lastMenuSceneName = "MainParts";
        InitPager();
    }

    public void InitLevelButton()
    {
        foreach (var button in _Trans_CreatePartsContent.Children.Select(static child => child.Get<LevelButton>()!).ToList())
        {
            button.ContextMode = GameItemContext.ContextModeType.ByNumber;
            button.ClickUnlockedSceneToLoad = ((CustomLevel)button.GameItem!).firstscenename;
            button.Object.PutUnder(_scrViewContentPartGroup.Content);
            list_levelButton.Add(button);
        }
    }

    public void InitPager()
    {
        Global.IsFastOpenTea &= !IsPlain && !Course.IsTestChosen; // else it would come unasked in the next lesson
        if (IsPlain)
            Library.Template("PartsPager").Copy(Object.Parent);
        else if (Course.IsTestChosen)
            TestPartsPager.simpleShow(Object.Parent);
        else
            OnePartsPager.simpleShow(Object.Parent);
    }

    protected override void OnFirstFrame() => _ = Instance;
}
