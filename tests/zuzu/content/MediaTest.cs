using School;
using SkiaSharp;
using Stage;
using Zuzu;

namespace Tests.Zuzu;

public sealed class MediaTest : ContentTest
{
    private readonly List<Art?> got = [];

    private IEnumerable<string> Kept => Directory.Exists(Path.Combine(Data, "AbFolder"))
        ? Directory.EnumerateFiles(Path.Combine(Data, "AbFolder"), "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(Data, file))
        : [];

    [Fact]
    public void A_picture_is_fetched_once()
    {
        Serve("/cards/turtle.png");

        Load("/cards/turtle.png?imageMogr2/auto-orient");
        School.Faults["*"] = new Fault { Status = 500 };
        Load("/cards/turtle.png");

        Assert.Equal([2, 2], got.Select(picture => (int)picture!.Size.X));
        Assert.Equal(["AbFolder/Image/cards/turtle.png"], Kept);
    }

    [Fact]
    public void A_picture_comes_unpacked_so_that_no_frame_waits_for_it()
    {
        Serve("/x.png");
        Load("/x.png");
        Assert.True(Assert.Single(got)!.IsOpaque, "that is known only once its pixels are read");
    }

    [Theory]
    [InlineData("cut off")]
    [InlineData("nonsense")]
    public void What_is_no_picture_is_not_kept(string what)
    {
        Serve("/x.png");
        School.Faults["/x.png"] = what == "nonsense" ? new Fault { Body = "<html>" } : new Fault { CutAfter = 20 };
        Load("/x.png");
        Assert.Empty(got);
        Assert.Empty(Kept);

        School.Faults.Clear();
        Load("/x.png");
        Assert.Single(got);
    }

    [Theory]
    [InlineData("")]
    [InlineData("/../../preferences.json")]
    [InlineData("/a/.. /b.png")]
    public void A_path_that_leads_elsewhere_gives_nothing(string path)
    {
        Load(path);
        Assert.Equal([null], got);
        Assert.Empty(Kept);
    }

    [Fact]
    public void A_page_that_is_gone_hears_nothing_and_the_picture_is_kept()
    {
        Serve("/x.png");
        var page = App.Engine.Scenes.Make("Page");
        ABManager.Instance.LoadHttpImage(Http.PicPrefix, "/x.png", got.Add, page);
        page.RemoveNow();
        Hand.Wait(0.1);

        Assert.Empty(got);
        Assert.Single(Kept);
    }

    [Fact]
    public void A_sound_that_cannot_be_had_is_answered_too()
    {
        var answers = new List<Clip?>();
        ABManager.Instance.LoadHttpAudioClip(Http.PicPrefix, "/nobody.mp3", answers.Add);
        Hand.Wait(0.1);
        Assert.Equal([null], answers);
    }

    private void Serve(string path)
    {
        using var green = new SKBitmap(2, 2);
        green.Erase(SKColors.Green);
        SafeFile.Write(Served("pictures" + path), green.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    }

    private void Load(string path)
    {
        ABManager.Instance.LoadHttpImage(Http.PicPrefix, path, got.Add, App.Engine.Scenes.Make("Page"));
        Hand.Wait(0.1);
    }
}
