using School;
using SkiaSharp;
using Stage;
using Zuzu;

namespace Tests.App;

public sealed class HomeworkTest : CompanionTest
{
    private const string Submit = Book + "/content/btn_over", Row = Book + "/content/photos";

    [Theory]
    [InlineData("甲;乙", "甲|乙")]
    [InlineData("甲；乙", "甲；乙")]
    [InlineData("甲乙丙；丁;戊", "甲乙丙|丁;戊")]
    public void TasksAreCutAtASemicolon(string text, string tasks) =>
        Assert.Equal(tasks, string.Join('|', LearnBookPager.TasksOf(text)));

    [Fact]
    public void TheTasksAreReadAloudAfterTheGuide()
    {
        ComeToLesson();
        OpenCard(4);
        WaitFor(static () => Homework.audioSource is { IsPlaying: true, Clip.Name: "voice/homework/1" });
    }

    [Fact]
    public void FourPhotosAreTakenViewedAndReplaced()
    {
        ComeToLesson();
        OpenCard(4);
        Tap($"{Book}/btn_share");
        Assert.Equal(("begin", "请至少上传一张图片", false), (BookButtons, Tip, Lesson.IsExerciseShare));
        Tap($"{Book}/content/btn_begin");
        Visit.Hand.Press(Key.Escape);
        Wait(0.5);
        Assert.Equal((false, true), (Sees($"{Book}/get_photo"), Sees(Book)));
        Tap($"{Book}/content/btn_begin");
        Tap($"{Book}/get_photo/btn_1");
        Wait(1);
        WebCamTool.Instance.SaveImage();
        Wait(0.5);
        WebCamTool.Instance.onConfirmBtn();
        WaitFor(static () => Homework.photosItemList is [{ Tex: not null }]);
        foreach (var colour in new[] { SKColors.Gold, SKColors.Violet, SKColors.Green })
            AddPhoto("btn_continue", colour);
        Assert.Equal(("repeat over", 1024f), (BookButtons, Homework.photosItemList[3].Tex!.Size.X));

        Tap($"{Row}/3");
        Tap($"{Book}/show_photo/right");
        Assert.Same(Homework.photosItemList[0].Tex, Get<Picture>($"{Book}/show_photo/Frame/Photo").Art);
        Tap($"{Book}/show_photo/Close");
        Tap(Submit);
        WaitFor($"{Book}/share");
        Assert.Equal(("repeat2", false), (BookButtons, Sees($"{Row}/0/Delete")));

        Tap($"{Book}/content/btn_repeat2");
        Acknowledge("最多上传4张,请选择要替换的图片");
        Assert.False(Sees($"{Book}/get_photo"));
        Tap($"{Row}/1/Delete");
        Assert.Equal(("repeat continue over", 3, false), (BookButtons, Homework.GetPhotosItemCount(), Sees($"{Book}/share"))); // not handed in yet
        Tap($"{Book}/Btn_BackWorlds");
        Tap($"{Tasks}/content/4");
        Assert.Equal("voice/homework/1", Listen(2)); // not how to hand it in
        Assert.Equal(("repeat2", 4), (BookButtons, Homework.GetPhotosItemCount())); // what was handed in is still there
    }

    [Fact]
    public void TheNightClosesTheCamera()
    {
        var cameras = new StandInCameras(StandInCameras.Back);
        var usual = Settings;
        Settings = settings => usual(settings) with { Cameras = cameras };
        ComeToLesson();
        OpenCard(4);
        Tap($"{Book}/content/btn_begin");
        Tap($"{Book}/get_photo/btn_1");
        WaitFor(() => cameras.On.Count == 1);
        LetNightFall();
        WaitFor("RestPager/sleep");
        Assert.Equal((0, false), (cameras.On.Count, Engine.Current.Screen.Portrait));
    }

    [Theory]
    [InlineData("/api/upload_token/")]
    [InlineData("/")]
    [InlineData("/BookPicture/*")]
    public void APhotoThatDoesNotArriveLeavesThePageFree(string path)
    {
        ComeToLesson();
        OpenCard(4);
        School.Faults[path] = new Fault { Status = 500 };
        AddPhoto("btn_begin");
        Acknowledge(NoNetwork);
        Assert.Equal("begin", BookButtons);

        School.Faults.Clear();
        AddPhoto("btn_begin");
        Assert.Equal(("repeat continue over", false), (BookButtons, ShowTip.Instance.IsWaiting));
    }

    [Theory]
    [InlineData("/report/report/getcard", 500, NoNetwork)]
    [InlineData("/api/lesson/upload_exercise/", 500, NoNetwork)]
    [InlineData("/api/lesson/upload_exercise/", 200, "未知错误, 上传失败!")]
    public void AFailedSubmissionCanBeTriedAgain(string path, int status, string message)
    {
        ComeToLesson();
        School.Faults[path] = status == 200 ? new Fault { Body = """{"code":301}""" } : new Fault { Status = status };
        OpenCard(4);
        AddPhoto("btn_begin");
        Tap(Submit);
        Acknowledge(message);
        Assert.Equal(Part_State.Open, Lesson.Book_State);

        School.Faults.Clear();
        Tap(Submit);
        WaitFor($"{Book}/share");
        Assert.Equal(Part_State.Finish, Lesson.Book_State);
    }

    [Fact]
    public void OnlyTheFirstShareToMomentsGivesEnergy()
    {
        ComeToLesson();
        OpenCard(4);
        AddPhoto("btn_begin");
        Tap(Submit);
        WaitFor($"{Book}/share");
        using var log = new RequestLog();
        foreach (var (before, (button, energy)) in new[] { ("left", "12/52"), ("right", "32/52"), ("right", "32/52") }.Index())
        {
            Tap($"{Book}/share/btn_{button}");
            WaitFor(() => Shares.Pictures.Count > before);
            Wait(3);
            Assert.Equal(energy, Energy);
        }
        Assert.Equal([ShareTarget.Chat, ShareTarget.Moments, ShareTarget.Moments], Shares.Pictures);
        Assert.Single(log.Requests, static request => request.Contains("share_energy"));
    }

    [Fact]
    public void APictureIsFetchedToTheDeviceAndReadFromThere()
    {
        ComeToLesson();
        OpenCard(4);
        var (file, name) = ("", "");
        Visit.App.Engine.Start(
            Homework.Download(Http.PicPrefix + Lesson.Select_world.tea_image, "kept/a.jpg", path => file = path), Homework);
        WaitFor(() => file != "");
        Visit.App.Engine.Start(Homework.GetTexture("kept/a.jpg", (_, read) => name = read), Homework);
        WaitFor(() => name == "a.jpg");
        Assert.Equal(".jpg", Photos.EndingOf(file));
    }
}
