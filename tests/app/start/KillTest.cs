using System.Diagnostics;
using Stage;

namespace Tests.App;

/// <summary>The program itself and its data folder: it is ended without a warning, started twice, or cannot write.</summary>
public sealed class KillTest : StartingTest
{
    private static readonly string[] GoHome = ["--tap", AgreeButton, "--await", HomePage, "--time"];

    private readonly string folder = Directory.CreateTempSubdirectory("killed").FullName;

    private string Child => new Preferences(Path.Combine(folder, "app", "preferences.json")).Text("UID");

    [Fact]
    public void TheNextStartFindsTheSameChild()
    {
        MakeContent();

        // hours pass in a moment, so that there is always something being saved
        using (var game = Play([.. GoHome, "--wait", "1000000"]))
        {
            WaitForHome(game);
            Thread.Sleep(200);
            Assert.False(game.HasExited);
            game.Kill();
            game.WaitForExit();
        }
        var child = Child;
        Assert.NotEqual("", child);

        using var again = Play(GoHome);
        WaitForHome(again);
        again.WaitForExit();
        Assert.Equal((0, child), (again.ExitCode, Child));
    }

    [Fact]
    public void ASecondCopyEndsAndWritesNothing()
    {
        MakeContent();
        using (new global::Start.DataFolder(folder))
        {
            var before = Directory.GetFileSystemEntries(folder, "*", SearchOption.AllDirectories);
            Assert.Contains("已经在运行", Refusal());
            Assert.Equal(before, Directory.GetFileSystemEntries(folder, "*", SearchOption.AllDirectories));
        }
    }

    [Fact]
    public void AFolderThatTakesNothingIsNamed()
    {
        MakeContent();
        File.WriteAllText(Path.Combine(folder, "app"), "in the way, also for a user who may write everywhere");
        Assert.Matches($"磁盘.*\n{folder}", Refusal());
    }

    [Fact]
    public void NoBrowserOutlivesTheProgramAndTheNextOneClearsItsProfileAway()
    {
        MakeContent();
        using var game = Play("--scene", "gallery/WebPages", "--tap", "Open/Privacy", "--wait", "1000000");
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();
        var started = SpinWait.SpinUntil(() => Browsers() > 1, TimeSpan.FromMinutes(2));
        game.Kill();
        Assert.True(started, "no browser was started");
        Assert.True(SpinWait.SpinUntil(() => Browsers() == 0, TimeSpan.FromMinutes(1)), "a browser is left");

        Assert.Single(Directory.GetDirectories(folder, "stage-browser-*"));
        using var next = Play("--scene", "gallery/WebPages", "--tap", "Open/Privacy", "--wait", "1");
        next.BeginErrorReadLine();
        next.StandardOutput.ReadToEnd();
        next.WaitForExit();
        Assert.Empty(Directory.GetDirectories(folder, "stage-browser-*"));
    }

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    /// <summary>What the program says when it does not start.</summary>
    private string Refusal()
    {
        using var game = Play(GoHome);
        var words = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.Equal(1, game.ExitCode);
        return words;
    }

    private Process Play(params string[] steps) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(global::Start.Visit).Assembly.Location, "--data", folder, "--date", "2027-03-02", .. steps])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["TMPDIR"] = folder, ["http_proxy"] = "http://127.0.0.1:9" }, // nobody is there to lead to the school
        })!;

    /// <summary>Counts the processes whose profile lies in this test's folder.</summary>
    private int Browsers()
    {
        Thread.Sleep(100);
        using var search = Process.Start(new ProcessStartInfo("sh", ["-c", $"grep -las 'user-data-di[r]={folder}' /proc/*/cmdline"])
        {
            RedirectStandardOutput = true,
        })!;
        return search.StandardOutput.ReadToEnd().Count(letter => letter == '\n');
    }

    private static void WaitForHome(Process game)
    {
        game.BeginErrorReadLine();
        while (game.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith("time: ", StringComparison.Ordinal))
            {
                _ = game.StandardOutput.ReadToEndAsync();
                return;
            }
        Assert.Fail("the program ended before the child was at home");
    }
}
