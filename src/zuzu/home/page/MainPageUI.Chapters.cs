using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>The cards of chapters.</content>
public sealed partial class MainPageUI
{
    private void CreateSystemCourse(JsonData info)
    {
        foreach (var (index, chapter) in info["zhangjie_info"].Items.Index())
        {
            var isOpen = LessonsOf(chapter).Select(static world => HCDataMgr.IsTimeOpen(HCDataMgr.GetIndexByWorldId(world))).ToList();
            var isOpening = isOpen.SkipWhile(static open => !open).Contains(false);
            var card = AddCard(_objSectionItem);
            card.Add<SystemSectionItem>().InitData(chapter, index, isOpening, () => OpenChapter(info, chapter));
        }
    }

    private void CreateCourse(JsonData info)
    {
        foreach (var (index, chapter) in info["zhangjie_info"].Items.Index())
            AddCard(_objSectionItem).Add<SectionItem>().InitData(chapter, index, () => OpenChapter(info, chapter));
    }

    private void OpenChapter(JsonData info, JsonData chapter)
    {
        HCDataMgr.IsSunflower(info.Text("package_name"));
        HCDataMgr.SetCurrZhangJieInfo(chapter);
        SayNotYet();
    }

    private static IEnumerable<int> LessonsOf(JsonData chapter) =>
        chapter.Text("worldids").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static id => int.Parse(id, CultureInfo.InvariantCulture));
}
