using School;
using Stage;
using Zuzu;

namespace Tests.App;

public sealed class LittleTeacherTest : CompanionTest
{
    private const string Begin = Teacher + "/content/btn_begin", Submit = Teacher + "/content/finish/btn_over";
    private const string Length = Teacher + "/content/voice_file/Time", Moments = Teacher + "/share/btn_share";

    private static ImTeacherPager Pager => ImTeacherPager.Inst!;

    [Fact]
    public void OnlyATakeWithSomethingInItCanBeHandedIn()
    {
        ComeToLesson();
        OpenCard(2);
        Assert.True(Pager.audioSource_teacher.IsPlaying);
        Tap(Begin);
        Tap($"{Teacher}/top/Btn_BackWorlds");
        Assert.Equal((true, false), (Sees(Teacher), Pager.audioSource_teacher.IsPlaying));
        Speak(1.9);
        Assert.Equal(("录音失败", true, false), (Tip, Sees(Begin), Sees(Submit)));

        TapTwice(Begin);
        Assert.True(Pager.isRecording);
        Speak(12.3);
        Assert.Equal("13S", Read(Length));
        Tap($"{Teacher}/content/voice_file/Play");
        Assert.Equal((true, false), (Pager.audioSource.IsPlaying, Pager.audioSource_teacher.IsPlaying));

        Tap($"{Teacher}/content/finish/btn_repeat");
        Microphone.Say(new float[3 * MicphoneTool.FREQUENCY]);
        Speak(0);
        Assert.Equal(("录音失败", true, false), (Tip, Sees(Begin), Sees(Submit)));
    }

    [Fact]
    public void WhereThereIsNoMicrophoneNobodyIsToldToSpeakUp()
    {
        var usual = Settings;
        Settings = settings => usual(settings) with { Microphone = null };
        ComeToLesson();
        OpenCard(2);
        Tap(Begin);
        Wait(0.6);
        Assert.Equal(("录音失败", "voice/ImTeacherPager/unplugged"), (Tip, Pager.audioSource_teacher.Clip!.Name));
    }

    [Fact]
    public void ATakeEndsWhenTheMicrophoneIsPulledOutAndNoneBeginsWithoutIt()
    {
        ComeToLesson();
        OpenCard(2);
        Tap(Begin);
        Microphone.Hum(3 * MicphoneTool.FREQUENCY);
        Wait(0.5);
        Microphone.IsPlugged = false;
        Wait(0.5);
        Assert.Equal(("3S", true), (Read(Length), Sees(Submit)));

        Tap($"{Teacher}/content/finish/btn_repeat");
        Wait(0.6);
        Assert.Equal((true, "voice/ImTeacherPager/unplugged"), (Sees(Begin), Pager.audioSource_teacher.Clip!.Name));
        Microphone.IsPlugged = true;
        Tap(Begin);
        Speak(3);
        Assert.True(Sees(Submit));
    }

    [Fact]
    public void PraiseBelongsToTheTakeThatWasPraised()
    {
        const string mark = $"{Teacher}/content/btn_GT";
        ComeToLesson(2);
        OpenCard(2);
        Assert.True(Sees(mark));
        Tap(Begin);
        Speak(3);
        Assert.False(Sees(mark));
    }

    [Theory]
    [InlineData("time")]
    [InlineData("pause")]
    [InlineData("scene")]
    public void TheMicrophoneDoesNotStayOpen(string end)
    {
        ComeToLesson();
        OpenCard(2);
        var music = GameManager.Instance!.BackGroundAudioSource!;
        var hadMusic = music.IsPlaying;
        Tap(Begin);
        Assert.False(music.IsPlaying);
        Microphone.Hum(3 * MicphoneTool.FREQUENCY);
        switch (end)
        {
            case "time": Wait(300); break;
            case "pause": Visit.Minimise(); break;
            default: Scenes.Load("MainParts"); break;
        }
        Wait(0.5);

        Assert.Equal((false, end != "scene", hadMusic), (Microphone.IsOpen, Sees(Submit), music.IsPlaying));
    }

    [Fact]
    public void TheNightWaitsForTheEndOfATake()
    {
        ComeToLesson();
        OpenCard(2);
        Tap(Begin);
        LetNightFall();
        Wait(3);
        Assert.False(RestPager.isSimpleShow());
        Speak(3);
        WaitFor("RestPager/sleep");
        Assert.False(Microphone.IsOpen);
        Assert.NotEqual("", Pager.audiopath);
    }

    [Theory]
    [InlineData("/api/upload_token/", 500, "网络异常,上传录音失败，请检查网络重新打开APP重试")]
    [InlineData("/", 500, "网络异常,上传录音失败，请检查网络重新打开APP重试")]
    [InlineData("/api/lesson/user_upload_file/", 500, NoNetwork)]
    [InlineData("/api/lesson/user_upload_file/", 200, "上传小老师语音失败，请联系班主任吧")]
    public void AFailedUploadCanBeTriedAgain(string path, int status, string message)
    {
        ComeToLesson();
        OpenCard(2);
        School.Faults[path] = status == 200 ? new Fault { Body = """{"code":301}""" } : new Fault { Status = status };
        Tap(Begin);
        Speak(2.5);
        Tap(Submit);
        Acknowledge(message);
        Assert.Equal(Part_State.Open, Lesson.Teacher_State);

        School.Faults.Clear();
        using var log = new RequestLog();
        Pager.Btn_over_onClick();
        Pager.Btn_over_onClick();
        WaitFor($"{Teacher}/share");
        Assert.Equal((Part_State.Finish, Part_State.Open), (Lesson.Teacher_State, Lesson.Report_State));
        Assert.Single(log.Requests, static request => request.Contains("upload_token"));
    }

    [Fact]
    public void TheEnergyOfAShareIsOfferedUntilTheSchoolHasGivenIt()
    {
        ComeToLesson();
        OpenCard(2);
        HandInRecording();
        School.Faults["/api/member/share_energy/"] = new Fault { Status = 500 };
        Tap(Moments);
        WaitFor(() => Shares.Pictures.Count == 1);
        Assert.Equal(("分享到朋友圈20能量", "分享+20"), (Read($"{Moments}/Text"), Read($"{Teacher}/btn_share/Text")));

        School.Faults.Clear();
        using var log = new RequestLog();
        Wait(1);
        Tap(Moments);
        WaitFor(() => Shares.Pictures.Count == 2);
        Wait(3);
        Tap(Moments);
        WaitFor(() => Shares.Pictures.Count == 3);
        Assert.Equal(("分享到朋友圈", "32/52"), (Read($"{Moments}/Text"), Energy));
        Assert.Single(log.Requests, static request => request.Contains("share_energy"));
    }

    [Fact]
    public void TheLastLessonOfAWeekOffersItsMedalOnce()
    {
        ComeToLesson(2);
        OpenCard(2);
        HandInRecording();
        Tap($"{Teacher}/share/btn_Close");
        Wait(1);
        Tap($"{Teacher}/medalPanel/Share");
        WaitFor(() => Shares.Pictures.Count > 0);
        Tap($"{Teacher}/medalPanel/Close");

        HandInRecording();
        Tap($"{Teacher}/share/btn_left");
        WaitFor(() => Shares.Pictures.Count > 1);
        Tap($"{Teacher}/share/btn_Close");
        Assert.Equal([ShareTarget.Chat, ShareTarget.Chat], Shares.Pictures);
        Assert.Equal((false, true), (Sees($"{Teacher}/medalPanel"), Sees($"{Teacher}/Btn_GoodTeacher/Tip/audio1")));
        Wait(7.1);
        Assert.False(Sees($"{Teacher}/Btn_GoodTeacher/Tip"));
    }

    [Fact]
    public void AMedalOverTheLessonsPageSharesItsCardOnce()
    {
        ComeToLesson();
        Visit.App.Engine.Library.Template("gallery/Medal").Copy().Name = "Medal";
        WaitFor(static () => NewAICardShareUI.Inst is { isInit: true });
        TapTwice("Medal/btn_mShare");
        WaitFor(() => Shares.Pictures.Count > 0);
        Wait(1);
        Assert.Equal([ShareTarget.Chat], Shares.Pictures);
        Assert.True(File.Exists(Scenes.First<medalPanel>()!.imgPath));
    }

    [Theory]
    [InlineData(Teacher + "/Btn_GoodTeacher")]
    [InlineData(Tasks + "/top/Btn_GoodTeacher")]
    public void ARecordingOpensTheWayToTheExplanations(string button)
    {
        ComeToLesson();
        OpenCard(2);
        HandInRecording();
        Tap($"{Teacher}/share/btn_Close");
        if (button.StartsWith(Tasks, StringComparison.Ordinal))
            Tap($"{Teacher}/top/Btn_BackWorlds");
        Tap(button);
        WaitFor(() => Browser.Address.Contains($"/ExcellentVoice?user_id={Global.userInfo.UID}&world_num=1&price_id=701"));
        Assert.False(Sees($"{Teacher}/Btn_GoodTeacher/Tip"));
    }

    [Fact]
    public void ARefusedMicrophoneIsAskedForOnceAndThenLeftToTheSettings()
    {
        var (usual, system) = (Settings, new Refusals());
        Settings = settings => usual(settings) with { Permissions = system };
        ComeToLesson();
        ZuzuApp.Preferences.Set("MicrophonoAuthorization", -1);
        OpenCard(2);
        system.Asked = 0;
        Tap(Begin);
        Tap(Agree);
        Wait(1);
        Tap(Begin);
        Wait(0.6);
        Assert.Equal((1, false), (system.Asked, Microphone.IsOpen));
        Assert.Contains(ShowTip.Instance.Object.All<Label>(), static label => label is { Text: "去设置", Object.Showing: true });
    }

    /// <summary>A path that leads out, one that is no sound, and a download that is cut.</summary>
    [Theory]
    [InlineData("/../voice.wav")]
    [InlineData("/upload/world_data/1.json")]
    [InlineData("/lessons/cut.wav")]
    public void ASoundThatCannotBeHadLeavesNoFile(string path)
    {
        ComeToLesson();
        School.Faults[path] = new Fault { Body = new string('x', 5000), CutAfter = path.Contains("cut") ? 1000 : null };
        Lesson.LoadHttpAudioClip(Http.PicPrefix, path, static _ => Assert.Fail("it was loaded"));
        Acknowledge("当前网络不佳,音频加载失败!");
        Assert.False(File.Exists(ZuzuApp.Settings.DataFolder + path));
    }

    [Fact]
    public void ASoundThatWasDamagedOnTheDiskIsFetchedAgain()
    {
        ComeToLesson();
        var path = Lesson.Select_world.voice1_file;
        var file = Directory.CreateDirectory(Path.GetDirectoryName(ZuzuApp.Settings.DataFolder + path)!).FullName + "/" + Path.GetFileName(path);
        File.WriteAllText(file, "no sound");
        Clip? heard = null;
        Lesson.LoadHttpAudioClip(Http.PicPrefix, path, clip => heard = clip);
        WaitFor(() => heard != null);
    }

    private sealed class Refusals : IPermissions
    {
        public int Asked { get; set; }

        public bool HasAll(string permissions) => !permissions.Contains("RECORD_AUDIO");

        public void Request(string permissions, Action<bool> answer)
        {
            Asked++;
            answer(HasAll(permissions));
        }

        public bool IsNeverAsked(string permission) => false;

        public void OpenSettings(Action back) => back();
    }
}
