using System.Text.Json.Nodes;
using Zuzu;

namespace Bench;

/// <summary>The home page of a child whose course has 20 chapters of three lessons, in a window.</summary>
internal sealed class HomePage : IDisposable
{
    private readonly AppInWindow app = new();

    public HomePage()
    {
        var hand = app.Visit.Hand;
        hand.Tap("LoadingPage/AgreementTip(Clone)/Tra/Button1");
        hand.WaitFor(static () => MainPageUI.Inst?.isInitMianPageData == true);
        DataManager.Instance.home_course_data = Longer(DataManager.Instance.home_course_data!);
    }

    /// <summary>Milliseconds of the frames from asking for the page to the one that shows its cards, and those of the slowest frame in the three seconds after it.</summary>
    public (double Opens, double Slowest) Open()
    {
        Global.IsFirstInMianPage = true;
        app.Scenes.Load("MainPage");
        var opens = 0.0;
        do
            opens += app.Frame();
        while (app.Scenes.First<SectionCard>() == null);
        return (opens, Enumerable.Range(0, 180).Max(_ => app.Frame()));
    }

    public void Dispose() => app.Dispose();

    private static JsonData Longer(JsonData reply)
    {
        var home = JsonNode.Parse(reply.ToJson())!;
        var chapters = home["course_info"]!.AsArray().SelectMany(static course => course!["lessons_info"]!["zhangjie_info"]!.AsArray()).ToList();
        foreach (var package in home["new_vip_info"]!.AsArray())
        {
            var info = package!["each_info"]!["lessons_info"]!;
            var lessons = ((string)info["zx_order"]!).Split(',');
            info["zx_order"] = string.Join(',', Enumerable.Range(0, 60).Select(i => lessons[i % lessons.Length]));
            info["zhangjie_info"] = new JsonArray([.. Enumerable.Range(0, 20).Select(i =>
            {
                var chapter = chapters[i % chapters.Count]!.DeepClone();
                chapter["worldids"] = string.Join(',', lessons.Take(3));
                return chapter;
            })]);
        }
        return JsonData.Parse(home.ToJsonString())!;
    }
}
