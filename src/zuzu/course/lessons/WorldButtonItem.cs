using Stage;

namespace Zuzu;

/// <summary>The card of a lesson: what it is, how far the child is in it, and the way into it.</summary>
public sealed partial class WorldButtonItem : Component
{
    /// <summary>Why a lesson does not open, spoken.</summary>
    public List<Clip> AllAudioClip = [];

    public string AppStage = DataManager.WholeApp;

    /// <summary>False: the server has not confirmed this version of the app, and offers less.</summary>
    public bool isUpdateOver;

    /// <summary>The lesson's number in the course, which its progress is stored under.</summary>
    public int worldnum;

    public int worldId;

    /// <summary>Its place in the list, from 0.</summary>
    public int worldindex;

    /// <summary>The number that the shown one is made from.</summary>
    public int realworldnum;

    /// <summary>It is the test of its chapter.</summary>
    public bool isZJCP;

    /// <summary>For a test: the lesson before it is learned.</summary>
    public bool LastIsCom;

    public bool isComplete;
    public int curr_class_type = CourseType.None;

    private ChapterLesson lesson = null!;

    /// <summary>The buttons that fetch the lesson's content.</summary>
    public WorldDownLoadItem? worldDownLoadItem { get; private set; }

    public WorldInfo? curr_worlddata { get; private set; }

    public Picture? DisplayImage { get; private set; }

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    private static DateTime Now => NetTimeManager.Instance.NetNowTime;

    public void Init() => DisplayImage = Object.Find<Picture>("Image_bgmask/Sprite");

    /// <summary>Makes it the card of a lesson.</summary>
    /// <param name="worldInfo">The lesson.</param>
    /// <param name="index">Its place in the list, from 0.</param>
    /// <param name="order_index">Its number in the course.</param>
    /// <param name="isFree">It is a lesson to try for free.</param>
    public void SetItemData(WorldInfo worldInfo, int index, int order_index, bool isFree)
    {
        worldDownLoadItem ??= Object.Need<WorldDownLoadItem>();
        curr_class_type = Course.curr_class_type;
        curr_worlddata = worldInfo;
        lesson = new(worldInfo, index, order_index);
        worldnum = order_index;
        worldId = lesson.World;
        worldindex = index;
        isTrial = isFree;
        realworldnum = curr_class_type == CourseType.OldPackage ? order_index : Course.GetClassIndex(worldId);
        worldDownLoadItem.InitWorldDown(order_index, worldInfo);
        BindClickEvent();
        SetupDisplay();
    }

    /// <summary>The energy that the child has from this lesson.</summary>
    public int GetWorldSum() => lesson.Earned;

    /// <summary>The energy that its parts can give.</summary>
    public int GetWorldTargetSum() => lesson.Target;

    public bool GetWorldReportShare() => lesson.IsReportShared;

    protected override void OnCreated()
    {
        AppStage = DataManager.Instance.GetAppStage();
        isUpdateOver = MainManager.Instance.isUpdateOver;
    }

    private void Show(string child, bool isShown) => Find(child)!.Visible = isShown;
}
