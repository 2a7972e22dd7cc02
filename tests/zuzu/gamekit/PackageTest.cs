/*
 * Checks the player's package: coins, cards and scores that belong to one user and one course.
 * Game.Player follows Global.userInfo, so changing the course or the user there changes what the
 * same property returns. UpdatePreferences writes the package to PreferencesFactory, under keys
 * that begin with the course, and the tests read either side to see that nothing leaks or is lost.
 */
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class PackageTest : KitTest
{
    [Fact]
    public void Another_course_or_user_never_gets_what_was_reached_in_this_one()
    {
        var package = Game.Player!;
        package.CardSum = "KP_1,";
        package.ZuzuScore = 10;
        package.Coins = 5;
        package.UpdatePreferences();

        Global.userInfo.CurrentClassId = 58;
        // Asks through the general manager before Game.Player is touched, so this way in must
        // notice the new course too.
        Assert.Equal(0, GameManager.GetIBaseGameItemManager(GameConfiguration.GameItemType.Player)!.BaseSelected!.Coins);
        // Saving right after the change must not carry the 5 coins of course 57 over to the keys
        // of course 58.
        Game.Player!.UpdatePreferences();
        Assert.Equal(("", 0, 0), (Game.Player.CardSum, Game.Player.ZuzuScore, Game.Player.Coins));
        Assert.Equal(0, PreferencesFactory.GetInt("P58.TotalCoins"));

        Global.userInfo.CurrentClassId = 57;
        Assert.Equal(("KP_1,", 10, 5), (Game.Player.CardSum, Game.Player.ZuzuScore, Game.Player.Coins));

        // The same course number under another user has to be empty, although course 57 of the
        // first user was just filled again.
        Global.userInfo.UID = "8";
        Global.userInfo.CurrentClassId = 57;
        Assert.Equal(("", 0, 0), (Game.Player.CardSum, Game.Player.ZuzuScore, Game.Player.Coins));
    }

    [Fact]
    public void What_came_from_another_device_is_not_overwritten()
    {
        var part = PartOf(Open(Lesson(11, Part(1))), 1101);
        // Written past the open game, as a download would do. The package then has to read the 40
        // before it saves, and solving the part with 3 points must not lower the stored 6.
        PreferencesFactory.SetInt("P57.TotalCoins", 40);
        PreferencesFactory.SetInt("P57.L1101.HS", 6);

        Game.Player!.CustomInitialisation();
        Game.Player.UpdatePreferences();
        Solve(part);

        Assert.Equal((40, 6), (PreferencesFactory.GetInt("P57.TotalCoins"), PreferencesFactory.GetInt("P57.L1101.HS")));
    }

    [Fact]
    public void The_mascot_gets_the_score()
    {
        Game.Player!.Score = 7;
        Game.Player.ZuzuScore = 100;

        // Moves the score instead of copying it: 7 is returned, Score falls to 0 and 100 + 7 is
        // stored without a call of UpdatePreferences.
        Assert.Equal(7, Game.Player.AddZuzuScore());

        Assert.Equal((0, 107), (Game.Player.Score, PreferencesFactory.GetInt("P57.ZuzuScore")));
    }

    [Fact]
    public void Changes_are_told_once_the_frame_is_over()
    {
        var heard = new List<string>();
        MessageListenerDelegate listen = message =>
        {
            heard.Add(message.ToString()!);
            return true;
        };
        var package = Game.Player!;
        GameManager.SafeAddListener<PlayerCoinsChangedMessage>(listen);
        GameManager.SafeAddListener<LivesChangedMessage>(listen);
        GameManager.SafeAddListener<CounterIntAmountChangedMessage>(listen);

        package.Coins = 4;
        package.Lives = 2;
        // Setters just queue their messages. After the frame each change is told twice, first by
        // its own message and then by the general counter message, in the order of the changes.
        Assert.Empty(heard);
        Frames(1);

        Assert.Equal(
            ["New Coins 4, Old Coins 0", "GameItem Type Player, GameItem Number 57, Counter Coins, New Amount 4, Old Amount 0",
            "New Lives 2, Old Lives 3", "GameItem Type Player, GameItem Number 57, Counter Lives, New Amount 2, Old Amount 3"], heard);
    }
}
