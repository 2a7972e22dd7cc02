using System.Text.Json.Nodes;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>The program was updated, and with it a lesson that this computer had fetched.</summary>
public sealed class UpdatedLessonTest : LessonsTest
{
    /// <summary>On the chapter's page the first tap fetches it and the second opens it; on the home page one tap does both.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ItOpensByItsCard(bool fromHome)
    {
        EnterAs("10000000004");
        OpenChapter(0);
        var lesson = Enumerable.Range(1, 6).First(number => Sees($"{Cards}/{number}/DownLoadBtn"));
        EnterLesson(lesson);
        var parts = GameManager.Instance!.Levels.OfType<CustomLevel>().Select(static part => part.firstscenename).ToList();
        Visit.StartAgain("LoadingPage", () => MakeOlder(parts));
        WaitFor(Page);
        WaitFor(() => NoticesAreOver);
        var card = $"{Page}/ItemView/Viewport/Content/Obj_NewWorld(Clone)";
        if (!fromHome)
        {
            OpenChapter(0);
            Tap("ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_Text/Panel_Result/btnKnow");
            card = $"{Cards}/{lesson}";
            Tap(card);
            WaitFor($"{card}/DelDownLoad");
        }
        Tap(card);
        Arrive(parts[0]);
    }

    /// <summary>What a start finds after an update: other versions in the tables than were fetched last, and their files swept away.</summary>
    private static void MakeOlder(List<string> scenes)
    {
        var folder = ZuzuApp.Settings.DataFolder;
        var store = new Preferences(Path.Combine(folder, "preferences.json"));
        var rows = JsonNode.Parse(store.Text("LocalAbMd5Config_New"))!;
        foreach (var bundle in scenes.Select(static scene => scene.ToLowerInvariant()).Where(bundle => rows[bundle] != null))
        {
            rows[bundle]!["AbLastVersion"] = 5;
            foreach (var file in Directory.GetFiles(folder, bundle + "versions*"))
                File.Delete(file);
        }
        store.Set("LocalAbMd5Config_New", rows.ToJsonString());
        store.Save();
    }
}
