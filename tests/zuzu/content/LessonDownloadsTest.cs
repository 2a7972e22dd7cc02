using School;
using Stage;
using Zuzu;

namespace Tests.Zuzu;

public sealed class LessonDownloadsTest : ContentTest
{
    private readonly List<(int Lesson, float State)> heard = [];

    private IEnumerable<string> Scenes => Cached.Select(file => file.Split("versions")[0]).Where(name => name != "luadata_public");

    [Fact]
    public void One_lesson_is_fetched_while_the_other_waits()
    {
        var (first, second) = (Open(1), Open(2));
        Assert.True(!first.isDone && first.HaveClassResource());

        first.StartDownAllAbData();
        second.StartDownAllAbData();
        Assert.True(second is { WaitDown: true, isLoad: false });
        Hand.Wait(1);

        Assert.True(first.isDone && second.isDone);
        Assert.Equal(["one_a", "one_b", "two_a", "two_end"], Scenes);
        Assert.Equal([1, 2], heard.Where(each => each.State == WorldDownLoadState.Complete).Select(each => each.Lesson));
        Assert.Equal(first.addtotalDownLength, first.adddownLength);
    }

    [Fact]
    public void What_failed_is_fetched_when_the_child_tries_again()
    {
        var lesson = Open(2);
        School.Faults["/newreconline/Android/two_a"] = new Fault { CutAfter = 50 };
        lesson.StartDownAllAbData();
        Hand.Wait(0.5);

        Assert.Equal(["two_end"], Scenes);
        Assert.True(lesson is { isDone: false, isPause: true, isLoad: false });
        Assert.Single(heard, each => each.State == WorldDownLoadState.Failed);

        School.Faults.Clear();
        School.Faults["/newreconline/Android/two_end"] = new Fault { Status = 500 }; // is not asked for again
        lesson.StartDownAllAbData();
        Hand.Wait(0.5);

        Assert.True(lesson.isDone);
        Assert.Equal(["two_a", "two_end"], Scenes);
    }

    [Fact]
    public void Pieces_of_a_file_do_not_count_as_the_file()
    {
        var lesson = Open(2);
        School.Faults["/newreconline/Android/two_a"] = new Fault { Wait = Timeout.InfiniteTimeSpan };
        lesson.StartDownAllAbData();
        App.Engine.Frame();
        App.Engine.Frame();

        lesson.OnDataDownloaded(null, [1, 2, 3], 2);
        lesson.OnDataDownloaded(null, [4], 1);
        lesson.PausDownLoadData();

        Assert.Equal([1, 2, 4], File.ReadAllBytes(Path.Combine(Data, "two_aversionsP-1W2")));
        Assert.False(lesson.isDone);
        School.Faults.Clear();
    }

    [Fact]
    public void Single_files_are_fetched_and_only_what_is_there_counts()
    {
        var lesson = Open(2);
        var (first, last) = (Md5Manager.Instance.GetAbMd5Config("two_a")!, Md5Manager.Instance.GetAbMd5Config("two_end")!);
        var strange = new ResourceData { resUrl = "/../../sound.mp3" };
        var ends = 0;

        lesson.StartNewDownLoad(strange, () => ends++);
        lesson.StartDownLoad(first, () => ends++);
        Hand.Wait(0.5);
        lesson.SetAllloadState(last, true);

        Assert.Equal(["two_a"], Scenes);
        Assert.Equal((2, false, first.AbSize), (ends, strange.IsDown, lesson.adddownLength));
        Assert.Equal((first.AbVersion, 0), (first.AbLastVersion, last.AbLastVersion));
    }

    [Fact]
    public void A_stopped_lesson_goes_on_and_lets_the_next_one_begin()
    {
        var (first, second) = (Open(1), Open(2));
        first.StartDownAllAbData();
        second.StartDownAllAbData();
        App.Engine.Frame();
        App.Engine.Frame();

        first.PausDownLoadData();
        Hand.Wait(0.5);
        Assert.True(second.isDone && !first.isDone);

        first.GoOnDownLoadData();
        Hand.Wait(0.5);
        Assert.True(first.isDone);
    }

    [Fact]
    public void A_lesson_that_is_deleted_under_way_lets_the_next_one_begin()
    {
        var (first, second) = (Open(1), Open(2));
        first.StartDownAllAbData();
        second.StartDownAllAbData();

        first.DelAllDownLoadData();
        Hand.Wait(0.5);
        Assert.Equal(["two_a", "two_end"], Scenes);
    }

    [Fact]
    public void A_lesson_that_is_looked_at_under_way_is_counted_once()
    {
        var lesson = Open(2);
        var total = lesson.addtotalDownLength;
        lesson.StartDownAllAbData();
        while (lesson.isLoad)
        {
            while (App.Engine.Busy)
                App.Engine.TakePosted();
            lesson.calculateDownloadLength();
            Hand.Frame();
        }
        Assert.Equal((true, total), (lesson.isDone, lesson.adddownLength));
    }

    [Fact]
    public void A_changed_lesson_is_offered_again()
    {
        Open(2).StartDownAllAbData();
        Hand.Wait(0.5);
        Write("base/scenes/Two_A.xml", "<Scene name=\"Two_A\"/>");
        Build();
        Start();

        var lesson = Open(2);
        Assert.True(lesson is { isNew: true, isDone: false });

        lesson.StartDownAllAbData();
        Hand.Wait(0.5);
        Assert.True(lesson is { isNew: false, isDone: true });
    }

    [Fact]
    public void The_card_of_a_lesson_fetches_and_deletes_it()
    {
        OpenConfiguration();
        MainManager.Instance.isUpdateOver = true;
        var card = App.Engine.Library.Template("WorldButtonItem").Copy();
        card.Name = "Card";
        card.Add<WorldDownLoadItem>().InitWorldDown(2, Lesson(2));
        Assert.Equal("DownLoadBtn", Buttons(card));

        Hand.Tap("Card/DownLoadBtn");
        Hand.Wait(1);
        Assert.Equal("DelDownLoad", Buttons(card));
        Assert.Equal("下载成功", card.Find("ImageTip/Text")!.Get<Label>()!.Text);

        Hand.Tap("Card/DelDownLoad");
        Hand.Tap("ShowTip/ShowTipPager/ShowTipPage/CellTipPanel/MaskBlock_Result/Panel_Result/btnApply");
        Assert.Equal("DownLoadBtn", Buttons(card));
        Assert.DoesNotContain(Scenes, name => name.StartsWith("two"));
    }

    private static string Buttons(SceneObject card) => string.Join(' ',
        new[] { "DownLoadBtn", "UpdateLoadButton", "DelDownLoad", "DownLoadingBtn" }.Where(name => card.Find(name)!.Showing));

    private WorldDownLoad Open(int lesson)
    {
        if (Md5Manager.Instance1 == null)
        {
            OpenConfiguration();
            Download(1).DelAllDownLoadData(); // the start has fetched the first lesson
            Nimbo_Messager.Instance.AddListener<WorldDownLoadState>(message =>
            {
                heard.Add((((WorldDownLoadState)message).WorldId, ((WorldDownLoadState)message).Progress));
                return true;
            });
        }
        return Download(lesson);
    }

    private WorldDownLoad Download(int lesson) => ABManager.Instance.GetWorldDownLoad(lesson, Lesson(lesson), LevelAbType.Common);
}
