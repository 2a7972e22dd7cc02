using System.Text.Json.Nodes;
using School;
using Stage;
using Zuzu;

namespace Bench;

/// <summary>The hall of the race: how soon it stands, a long ranking while it scrolls, and saving the entry card.</summary>
internal static class RaceHall
{
    private const int Entrants = 1000;
    private const string Home = "WorldsManager/MainPageUI", Login = $"{Home}/LoginPager";

    public static IEnumerable<Figure> Figures()
    {
        using var app = new AppInWindow();
        app.Visit.School.Clock.MoveTo(SchoolClock.Read("2027-01-14 10:00")!.Value);
        app.Visit.School.Faults["/api/divazav/h5_game_ranking/"] = new Fault { Change = Crowd };
        WalkToGate(app);
        var entry = app.Scenes.FindPath("Park/LC_PKHall/Menu/Image_Robo")!.Need<Button>();
        yield return new("race: from the tap to the hall",
            Hall.Time(app, entry.Click, static () => LC_RaceHall.Inst is { signItem.Object.Showing: true }), "ms", 300);

        app.Visit.Hand.Tap("Park/LC_RaceHall/LC_RaceHall/joinPanel/Paper/Close");
        app.Visit.Hand.WaitFor(static () => LC_RaceRank.Inst is { TotalItemCount: Entrants });
        yield return new("  a ranking of 1000 scrolls: 95 of 100 frames below",
            Hall.Scroll(app, LC_RaceRank.Inst!.Object.All<ScrollArea>()[0]), "ms", 8);

        var pictures = Directory.CreateDirectory(ZuzuApp.Settings.PicturesFolder ?? SafePath.InData("Pictures"));
        var before = pictures.GetFiles().Length;
        yield return new("  the entry card is saved",
            Hall.Time(app, LC_RaceHall.Inst!.ShareCard, () => pictures.GetFiles().Length > before), "ms", 1000);
    }

    private static void Crowd(JsonNode reply) =>
        reply["data"]!["results"] = new JsonArray([.. Enumerable.Range(1, Entrants).Select(place => new JsonObject
        {
            ["ranking"] = place,
            ["user_info"] = new JsonObject
            {
                ["full_name"] = $"小选手{place}",
                ["image_url"] = reply["data"]!["user_info"]!["image_url"]!.DeepClone(),
            },
            ["channel_info"] = new JsonObject { ["name"] = "Zuzu学堂" },
        })]);

    private static void WalkToGate(AppInWindow app)
    {
        var hand = app.Visit.Hand;
        app.Agree();
        hand.Tap($"{Home}/SetTrueGrade(Clone)/Button_1");
        hand.Tap($"{Home}/SetTrueGrade(Clone)/Button");
        hand.Tap($"{Home}/Btn_Game");
        hand.Tap($"{Login}/Tran/Toggle_Agree");
        hand.Tap($"{Login}/LoginPanel/input_phone");
        hand.Type("10000000009");
        hand.Tap($"{Login}/LoginPanel/btn_getCode");
        hand.Tap($"{Login}/LoginPanel/input_code");
        app.Visit.TypeCode();
        hand.Tap($"{Login}/LoginPanel/btn_login");
        hand.Wait(3);
        Hall.Time(app, () => app.Scenes.Load("LC_Hall"), static () => LC_PersistentData.Instance.SelfInfo != null);
    }
}
