using Stage;

namespace Zuzu;

/// <summary>The card of a lesson: what it is, how far the child is in it, and the way into it.</summary>
public sealed partial class WorldButtonItem : Component
{
    /// <summary>Why a lesson does not open, spoken.</summary>
    public List<Clip> AllAudioClip = [];

    /// <summary>The lesson's number in the course, which its progress is stored under.</summary>
    public int worldnum;

    public int worldId;

    /// <summary>Its place in the list, from 0.</summary>
    public int worldindex;

    /// <summary>The number that the shown one is made from.</summary>
    public int realworldnum;

    public bool isZJCP;
    public bool isComplete;
    public int curr_class_type = -999;

    private WorldDownLoadItem? worldDownLoadItem;

    public WorldInfo? curr_worlddata { get; private set; }

    public Picture? DisplayImage { get; private set; }

    private static HomeCourseDataManger Course => HomeCourseDataManger.Instance;

    public void Init() => DisplayImage = Object.Find<Picture>("Image_bgmask/Sprite");

    /// <summary>Makes it the card of a lesson.</summary>
    /// <param name="worldInfo">The lesson.</param>
    /// <param name="index">Its place in the list, from 0.</param>
    /// <param name="order_index">Its number in the course.</param>
    /// <param name="isFree">Left for scripts.</param>
    public void SetItemData(WorldInfo worldInfo, int index, int order_index, bool isFree)
    {
        worldDownLoadItem ??= Object.Need<WorldDownLoadItem>();
        curr_class_type = Course.curr_class_type;
        curr_worlddata = worldInfo;
        worldnum = order_index;
        worldId = worldInfo.worldData.Int("id");
        worldindex = index;
        realworldnum = curr_class_type == 2 ? order_index : Course.GetClassIndex(worldId);
        worldDownLoadItem.InitWorldDown(order_index, worldInfo);
        BindClickEvent();
        SetupDisplay();
    }

    /// <summary>Shows how things stand with the lesson now.</summary>
    public void SetupDisplay()
    {
        ShowCover();
        if (!isZJCP)
            ShowState();
        ShowNames();
        var isLast = Global.setting.LastIntoWorldNumber == worldnum;
        Show("Image_bgmask_s", isLast);
        Show("Lock_unlock", isLast);
        if (curr_class_type != 2 && Course.is_OneParts)
            ShowHomework();
    }

    /// <summary>Writes on one of the small labels for dates, and shows it.</summary>
    public void ShowLabel(string label, string text)
    {
        Show(label, true);
        Object.Find<Label>($"{label}/Text")!.Text = text;
    }

    private void Show(string child, bool isShown) => Find(child)!.Visible = isShown;

    private void ShowCover()
    {
        var lesson = curr_worlddata!.worldData;
        if (lesson.Text("cover_image") is { Length: > 0 } path)
            ABManager.Instance.LoadHttpImage(Http.PicPrefix, path, TakeCover, Object);
        else
            ABManager.Instance.LoadImage(
                $"Sprites{ToolKit.GetStage_Folder_Prefix(lesson.Int("price_id"))}/World/World_{lesson.Text("number")}.jpg", TakeCover, Object);
    }

    private void TakeCover(Art? cover)
    {
        DisplayImage?.Object.Visible = true;
        if (cover != null)
            DisplayImage?.Art = cover;
    }

    private void ShowState()
    {
        if (!WorldDataTool.GetWorldIsU(worldnum))
            Show("Lock", true);
        else
        {
            var isDone = WorldDataTool.WorldIsrealComplete(worldId, worldnum);
            var isBegun = WorldDataTool.WorldIsWatch(worldId, worldnum);
            Show("AlreadyPlay", isDone);
            if (isBegun)
                Show("Undone", !isDone);
            else
                Show("UnWatch", true);
        }
        if (curr_class_type == 2 || !Course.is_OneParts)
            return;
        if (Course.GetWorld_IsSpeak(worldId))
            Show("Exercise", true);
        else if (isComplete)
            Show("Record", true);
    }

    private void ShowNames()
    {
        var lesson = curr_worlddata!.worldData;
        if (isZJCP)
            Show("Btn_Point", false);
        Object.Find<Label>("NumberName")!.Text = isZJCP ? "章节测评" : $"第{DataManager.Instance.GetMainIndex(realworldnum)}节  {lesson.Text("name")}";
        Object.Find<Label>("Name_New")!.Text = isZJCP ? "" : lesson.Text("storyname");
    }

    private void ShowHomework()
    {
        if (Course.GetWorld_IsExercise(worldId))
            Show("Exercise", true);
        else if (Course.GetWorld_IsStudy(worldId) && Course.GetWorld_IsSpeak(worldId))
            Show("Record", true);
    }
}
