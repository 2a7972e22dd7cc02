/*
 * Checks the pieces that show or change numbers: labels, counters that run over time, stars and
 * the health bar. Each test writes a piece as XML, puts it into the running lesson with Show from
 * PiecesTest, changes the player or the level, and lets frames pass before it reads the result.
 * Logged holds the complaints since the lesson began, so its count also shows whether a fault is
 * reported again and again.
 */
using SkiaSharp;
using Stage;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class NumbersShownTest : PiecesTest
{
    /// <summary>
    /// An empty format shows the plain number, and "key:" looks the format up in the language file.
    /// An unknown counter, an index past the arguments or an unclosed brace leaves the label at
    /// "before" and logs one line, even though several updates follow.
    /// </summary>
    [Theory]
    [InlineData("""<ShowPlayerCounter counter="Lives" text="{0} from {4}"/>""", "3 from 0", 0)]
    [InlineData("""<ShowPlayerCounter counter="Health" text=""/>""", "1.00", 0)]
    [InlineData("""<ShowPlayerCounter counter="Lives" text="key:Lives"/>""", "3 lives", 0)]
    [InlineData("""<ShowLives localisationKey="Lives"/>""", "3 lives", 0)]
    [InlineData("""<ShowPlayerCounter counter="Apples"/>""", "before", 1)]
    [InlineData("""<ShowPlayerCounter counter="Lives" text="{9}"/>""", "before", 1)]
    [InlineData("""<ShowLevelInfo text="{0"/>""", "before", 1)]
    public void A_label_shows_its_format_or_stays_as_it_was(string component, string text, int complaints)
    {
        Engine.Current.Library.Add(new TextShelf(("texts/localisation/English.txt", "Lives = {0} lives")));
        var label = Show($"""<Label name="Text" text="before"><With>{component}</With></Label>""").Find<Label>("Text")!;
        // The language and the level change after the label is made, so it has to follow both by
        // itself.
        Localisation.Language = "English";
        Game.Levels.SelectNext();
        Frames(3);
        Assert.Equal(text, label.Text);
        Assert.True(Logged.Count == complaints, string.Join('\n', Logged));
    }

    /// <summary>
    /// Three coins come at once while a hop takes 0.4 seconds and shows its number halfway. Queued
    /// gives every coin its own hop; Aggregated shows the first and then the sum of the rest;
    /// Immediate goes to 2 and then to 3.
    /// </summary>
    [Theory]
    [InlineData("Immediate", "0 2 3")]
    [InlineData("Aggregated", "0 1 3")]
    [InlineData("Queued", "0 1 2 3")]
    public void Numbers_that_come_during_a_hop_wait_as_the_mode_says(string mode, string shown)
    {
        Engine.Current.Library.Add(new TextShelf(("timelines/hop.xml",
            """<Timeline length="0.4"><Call at="0.2" does="@:ShowValue"/></Timeline>""")));
        var label = Show($"""
            <Label name="Text"><With>
              <ShowCoins animator="@" updateMode="{mode}"/>
              <Animator><Set field="states"><Item name="still"/><Item name="up" on="Increased" timeline="hop" then="still"/></Set></Animator>
            </With></Label>
            """).Find<Label>("Text")!;
        Player.AddCoin();
        Player.AddCoin();
        Player.AddCoin();
        var seen = new List<string> { label.Text };
        // 120 frames are two seconds, enough for three hops of 0.4 seconds.
        for (var i = 0; i < 120; i++)
        {
            Frames(1);
            seen.Add(label.Text);
        }
        Assert.Equal(shown, string.Join(' ', seen.Distinct()));
    }

    [Fact]
    public void A_counter_that_changes_over_time_follows_the_item_there_and_back()
    {
        Show("""<ChangeCounterOverTime gameItemType="Level" counter="Coins" intAmount="120"/>""");
        var (first, second) = (Game.Levels.Items[0], Game.Levels.Items[1]);
        foreach (var part in new[] { second, first })
        {
            Game.Levels.Selected = part;
            Frames(10);
        }
        // A time scale of 1 keeps the clock going, so it is the pause itself that must stop the
        // counting. The first part has 11 coins: one from the frame inside Show and ten from its
        // turn in the loop.
        LevelManager.Instance!.PauseLevel(showPauseDialog: false, timeScale: 1);
        Frames(10);
        Assert.Equal((11, 10), (first.Coins, second.Coins));
    }

    [Theory]
    [InlineData("<StarsWonHandlerCoins/>", 25, 0b00011)]
    [InlineData("<StarsWonHandlerCoins/>", 99, 0b01111)]
    [InlineData("<StarsWonHandlerScore/>", 85, 0b11111)]
    [InlineData("""<StarsWonHandlerScore targetsFromLevelConfig="true"/>""", 50, 0b00111)]
    public void Stars_are_won_at_their_targets_and_never_lost(string handler, int amount, int stars)
    {
        Show(handler);
        // The second round drops the amount to 5, which is too little for these stars; they must
        // stay. Both counters are set, so the same loop serves the coin and the score handler.
        foreach (var each in new[] { amount, 5 })
        {
            Level.Coins = Level.Score = each;
            Frames(1);
        }
        Assert.Equal(stars, Level.StarsWon);
    }

    /// <summary>
    /// Magenta lies at 300 degrees and yellow at 60. The shorter way leads over 360, so half health
    /// gives 0 degrees, red; the longer way would give cyan at 180.
    /// </summary>
    [Fact]
    public void Health_is_tinted_along_the_shorter_arc()
    {
        Player.Health = 0.5f;
        var bar = Show("""<Picture name="Bar"><With><ShowHealthImage healthTintEmpty="#FF00FF" healthTintFull="#FFFF00"/></With></Picture>""");
        Assert.Equal(SKColors.Red, bar.Find<Picture>("Bar")!.Ink);
    }
}
