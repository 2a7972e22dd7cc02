using System.Diagnostics;
using SkiaSharp;
using Stage;
using Zuzu;

namespace Bench;

/// <summary>The three pages behind a lesson, and four photos of twelve megapixels as homework.</summary>
internal static class Companions
{
    private const int Width = 4000, Height = 3000;

    public static IEnumerable<Figure> Measure()
    {
        var photo = WritePhoto();
        using var app = new AppInWindow("gallery/Cards");
        app.Visit.Hand.Tap("Try/Enter");
        app.Agree();
        app.Visit.Hand.WaitFor("Try/Open");
        PreferencesFactory.SetInt("v3.f.op", 1);
        app.Open("MainParts");
        Rest(app);
        var lesson = OnePartsPager.Inst!;
        yield return new("little teacher: opens", Opening(app, lesson.Open_item_2), "ms", 300);
        ImTeacherPager.Instance.Button_Btn_BackWorlds_onClick();
        yield return new("report: opens", Opening(app, lesson.Open_item_3), "ms", 300);
        ReportPager.Instance.Button_Btn_BackWorlds_onClick();
        yield return new("homework: opens", Opening(app, lesson.Open_item_4), "ms", 300);

        var before = Memory();
        yield return new("  slowest frame with a photo of 12 megapixels",
            Enumerable.Range(0, 4).Max(_ => Add(app, photo)), "ms", 50);
        yield return new("  memory that four photos add", Memory() - before, "MB", 60);
        File.Delete(photo);
    }

    private static double Opening(AppInWindow app, Action open)
    {
        var time = Stopwatch.StartNew();
        open();
        var spent = time.Elapsed.TotalMilliseconds + app.Frame() + app.Frame();
        Rest(app);
        return spent;
    }

    /// <summary>The slowest frame until the photo stands on the page.</summary>
    private static double Add(AppInWindow app, string photo)
    {
        var (page, time, slowest) = (LearnBookPager.Instance, Stopwatch.StartNew(), 0.0);
        var count = page.GetPhotosItemCount();
        page.InitImage_ANDROID_Path(photo);
        while (page.GetPhotosItemCount() == count || page.isLoadingImg)
            slowest = time.Elapsed.TotalSeconds < 30
                ? Math.Max(slowest, app.Frame()) : throw new TimeoutException("the photo did not come");
        return Math.Max(slowest, Rest(app));
    }

    private static double Rest(AppInWindow app) => Enumerable.Range(0, 60).Max(_ => app.Frame());

    private static double Memory() => Environment.WorkingSet / 1048576.0;

    private static string WritePhoto()
    {
        using var sheet = SKSurface.Create(new SKImageInfo(Width, Height));
        using var grain = SKShader.CreatePerlinNoiseTurbulence(0.02f, 0.02f, 1, 0);
        using var paint = new SKPaint { Shader = grain };
        sheet.Canvas.Clear(SKColors.White);
        sheet.Canvas.DrawPaint(paint);
        using var picture = sheet.Snapshot();
        var file = Path.GetTempFileName();
        File.WriteAllBytes(file, Photos.Jpeg(picture, 90));
        return file;
    }
}
