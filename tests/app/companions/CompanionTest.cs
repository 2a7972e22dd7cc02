using SkiaSharp;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>
/// A child with a microphone, a camera, photos to pick and somebody to share with, on the pages behind a lesson.
/// </summary>
public abstract class CompanionTest : LessonsTest
{
    protected const string Tasks = "OnePartsPager", Teacher = "ImTeacherPager", Report = "ReportPager", Book = "LearnBookPager";
    protected const string Agree = "RequestUserAuthorization/Panel_Result/btn_Apply";
    protected const string NoNetwork = "网络开小差啦, 检查网络后再继续吧!";

    private readonly string photo = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.jpg");

    protected CompanionTest() => Settings = settings => settings with
    {
        Microphone = Microphone,
        PictureDialog = Dialog,
        Sharing = Shares,
        Browser = Browser,
        Cameras = new StandInCameras(StandInCameras.Back),
    };

    protected StandInMicrophone Microphone { get; } = new();
    protected StandInDialog Dialog { get; } = new();
    protected StandInSharing Shares { get; } = new();
    protected StandInBrowser Browser { get; } = new();

    protected static OnePartsPager Lesson => OnePartsPager.Inst!;
    protected static LearnBookPager Homework => LearnBookPager.Inst!;

    protected string Energy => Read($"{Tasks}/top/LevelEnergy_1/Now") + Read($"{Tasks}/top/LevelEnergy_1/All");

    /// <summary>The buttons of the homework page that are shown.</summary>
    protected string BookButtons =>
        string.Join(' ', "begin repeat continue over repeat2".Split(' ').Where(name => Sees($"{Book}/content/btn_{name}")));

    public override void Dispose()
    {
        File.Delete(photo);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>The page of a finished lesson of the class with a plan; parents have allowed all devices.</summary>
    protected void ComeToLesson(int number = 1, ScreenShape shape = ScreenShape.Wide)
    {
        EnterAs("10000000003", shape);
        PreferencesFactory.SetInt("v3.f.op", 1);
        foreach (var device in new[] { "Microphono", "Camera", "PhotoLibrary" })
            ZuzuApp.Preferences.Set($"{device}Authorization", 1);
        OpenChapter(0);
        if (number > 1)
        {
            Tap($"{Cards}/{number}/DownLoadBtn");
            WaitFor($"{Cards}/{number}/DelDownLoad");
        }
        Tap($"{Cards}/{number}");
        WaitFor(Tasks);
        Wait(1);
    }

    protected void OpenCard(int card)
    {
        Tap($"{Tasks}/content/{card}");
        Wait(0.5);
    }

    /// <summary>Speaks into a take that is running, and ends it.</summary>
    protected void Speak(double seconds)
    {
        Microphone.Hum((int)(seconds * MicphoneTool.FREQUENCY));
        Tap($"{Teacher}/content/btn_end");
        Wait(0.4);
    }

    /// <summary>The night that parents have set began a minute ago.</summary>
    protected static void LetNightFall()
    {
        var begin = Engine.Current.Clock.Now.AddMinutes(-1);
        NightRule.Stored = new(begin.Hour, begin.Minute);
    }

    protected void HandInRecording()
    {
        Tap($"{Teacher}/content/btn_begin");
        Speak(2.5);
        Tap($"{Teacher}/content/finish/btn_over");
        WaitFor($"{Teacher}/share");
    }

    /// <summary>Picks a photo through one of the page's buttons, and waits until the page is free again.</summary>
    protected void AddPhoto(string button, SKColor? colour = null)
    {
        using var picture = new SKBitmap(1200, 900);
        picture.Erase(SKColors.White);
        picture.Erase(colour ?? SKColors.Teal, SKRectI.Create(300, 200, 600, 500));
        using var jpeg = picture.Encode(SKEncodedImageFormat.Jpeg, 80);
        File.WriteAllBytes(photo, jpeg.ToArray());
        Tap($"{Book}/content/{button}");
        Tap($"{Book}/get_photo/btn_2");
        if (Sees(Agree))
            Tap(Agree);
        Dialog.Choose(photo);
        Wait(0.6);
        WaitFor(static () => !Homework.isLoadingImg);
    }

    /// <summary>A panel says this, no cover is left behind it, and its button closes it.</summary>
    protected void Acknowledge(string message)
    {
        WaitFor(static () => ShowTip.Instance.Object.All<Label>()
            .Any(static label => label is { Text: "提示信息", Object.Showing: true }));
        Wait(0.6);
        Assert.Contains(ShowTip.Instance.Object.All<Label>(), label => label.Object.Showing && label.Text == message);
        Assert.False(ShowTip.Instance.IsWaiting);
        ShowTip.Instance.Object.All<Button>()
            .First(static button => button.Object.Showing
                && button.Object.All<Label>().Any(static label => label.Text is "好的" or "知道了")).Click();
        Wait(0.6);
    }
}
