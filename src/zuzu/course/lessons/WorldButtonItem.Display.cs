using Stage;

namespace Zuzu;

/// <content>What the card shows.</content>
public sealed partial class WorldButtonItem
{
    /// <summary>Where the sparks of the last lesson stand among the card's children: above its badges.</summary>
    private const int AboveBadges = 13;

    /// <summary>Shows how things stand with the lesson now.</summary>
    public void SetupDisplay()
    {
        ShowCover();
        if (!isZJCP)
            ShowState();
        ShowNames();
        ShowIfLast();
        if (curr_class_type != CourseType.OldPackage && Course.is_OneParts)
        {
            ShowHomework();
            if (CourseType.IsPlanned(curr_class_type) && !isZJCP && WorldsPager.isSimpleShow())
                ShowPlannedDay();
        }
        if (!isZJCP && curr_class_type is CourseType.TrialClass or CourseType.Class)
            ShowOpeningDay();
        if (Global.IsGm() && Find("Auto") is { } shortcut)
        {
            shortcut.Visible = true;
            shortcut.Get<Button>()!.Clicked.Set(() =>
            {
                WorldDataTool.SetLeveHSSum(worldId, worldnum);
                BindClickEvent();
            });
        }
    }

    private void ShowCover()
    {
        var record = curr_worlddata!.worldData;
        if (record.Text("cover_image") is { Length: > 0 } path)
            ABManager.Instance.LoadHttpImage(Http.PicPrefix, path, TakeCover, Object);
        else
            ABManager.Instance.LoadImage(
                $"Sprites{ToolKit.GetStage_Folder_Prefix(record.Int("price_id"))}/World/World_{record.Text("number")}.jpg", TakeCover, Object);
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
            var isWatched = WorldDataTool.WorldIsWatch(worldId, worldnum);
            var waitsForChild = Access == LessonAccess.Open;
            Show("AlreadyPlay", isDone);
            Show("Undone", isWatched && !isDone);
            Show("UnWatch", !isWatched && waitsForChild);
            if (!waitsForChild)
                Find("Undone/Glow")!.Visible = Find("Undone/Sign")!.Visible = false;
        }
        if (curr_class_type == CourseType.OldPackage || !Course.is_OneParts)
            return;
        if (Course.GetWorld_IsSpeak(worldId))
            Show("Exercise", true);
        else if (isComplete)
            Show("Record", true);
    }

    private void ShowNames()
    {
        var record = curr_worlddata!.worldData;
        var (name, story) = isZJCP
            ? ("章节测评", WorldsPager.isSimpleShow() ? Course.SeleZhangJieInfo!.Text("name") : "")
            : ($"第{DataManager.Instance.GetMainIndex(realworldnum)}节  {record.Text("name")}", record.Text("storyname"));
        if (isZJCP)
            Show("Btn_Point", false);
        Object.Find<Label>("NumberName")!.Text = name;
        Object.Find<Label>("Name_New")!.Text = story;
    }

    /// <summary>The lesson that the child was in last shines.</summary>
    private void ShowIfLast()
    {
        var isLast = Global.setting.LastIntoWorldNumber == worldnum;
        Show("Image_bgmask_s", isLast);
        Show("Lock_unlock", isLast);
        if (!Course.GetWorld_IsStudy(worldId))
            Find("Lock_unlock")!.SiblingIndex = AboveBadges;
    }

    private void ShowHomework()
    {
        if (Course.GetWorld_IsExercise(worldId))
            Show("Exercise", true);
        else if (Course.GetWorld_IsStudy(worldId) && Course.GetWorld_IsSpeak(worldId))
            Show("Record", true);
    }
}
