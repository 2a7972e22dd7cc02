namespace Zuzu;

/// <content>The chapter whose lessons are shown.</content>
public partial class HomeCourseDataManger
{
    public JsonData? SeleZhangJieInfo { get; private set; }
    public JsonData? LastZhangJieInfo { get; private set; }
    public JsonData? NextZhangJieInfo { get; private set; }

    /// <summary>An older list of chapters that the monster house looks for; no reply brings one.</summary>
    public JsonData? ScetionJsonData { get; set; }

    /// <summary>The lessons of the chapter: their places in the course, or their ids in an older package.</summary>
    public List<int> SeleScetionWorldIds { get; } = [];

    /// <summary>The place of the chapter, from 1.</summary>
    public int CurrZJIndex { get; private set; }

    /// <summary>The chapter has challenges.</summary>
    public bool HaveGSW { get; private set; }

    /// <summary>Selects a chapter of the current course; null stands before the first one.</summary>
    public void SetCurrZhangJieInfo(JsonData? data)
    {
        var chapters = curr_lessons_info?.Get("zhangjie_info")?.Items.ToList() ?? [];
        SeleZhangJieInfo = data;
        SeleScetionWorldIds.Clear();
        LastZhangJieInfo = NextZhangJieInfo = null;
        if (data == null)
        {
            NextZhangJieInfo = chapters.FirstOrDefault();
            return;
        }
        var lessons = data.Numbers("worldids").ToLookup(worldisGSW);
        HaveGSW = lessons[true].Any();
        SeleScetionWorldIds.AddRange(
            Global.userInfo.CurrentClassType == CourseType.OldPackage ? lessons[false] : lessons[false].Select(GetIndexByWorldId));

        var place = chapters.FindIndex(chapter => chapter.Text("id") == data.Text("id"));
        if (place < 0)
            return;
        CurrZJIndex = place + 1;
        LastZhangJieInfo = chapters.ElementAtOrDefault(place - 1);
        NextZhangJieInfo = chapters.ElementAtOrDefault(place + 1);
    }
}
