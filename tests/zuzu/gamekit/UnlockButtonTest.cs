using Stage;
using Zuzu;

namespace Tests.Zuzu.GameKit;

public class UnlockButtonTest : PiecesTest
{
    private const string Attempts = "GenericGameItem.FailedUnlockAttempts";

    private static GameItemManager<GenericGameItem, GameItem> Items => GenericGameItemManager.Instance!.GenericGameItems!;

    [Theory]
    [InlineData("""unlockMode="NextLocked" """, 9, false)]
    [InlineData("""unlockMode="NextLocked" """, 10, true)]
    [InlineData("""unlockMode="ByNumber" number="2" """, 9, false)]
    [InlineData("""unlockMode="ByNumber" number="2" """, 10, true)]
    [InlineData("""unlockMode="ByNumber" number="1" """, 10, false)]
    [InlineData("""disableIfCanNotUnlock="false" """, 0, true)]
    public void It_takes_presses_while_something_can_be_opened(string settings, int coins, bool usable) =>
        Assert.Equal(usable, Offer(settings, coins).Interactable);

    [Fact]
    public void Without_any_item_button_payment_and_item_are_saved_together()
    {
        Offer("""unlockMode="NextLocked" showUnlockWindow="false" """, 12).Click();
        Start(stopped: true);
        _ = Game;
        Engine.Current.Scenes.Make("Items").Add<GenericGameItemManager>(items => items.AutoCreateItems = true);
        Assert.Equal((2, true), (Player.Coins, Items.GetItem(2)!.IsUnlocked));
    }

    [Fact]
    public void Draws_of_open_items_cost_too_until_there_were_too_many()
    {
        var button = Offer("""maxFailedUnlocks="2" disableIfCanNotUnlock="false" """, 30);
        Items.GetItem(2)!.ValueToUnlock = 99;
        Draw();
        Draw();
        Assert.Equal((10, 2), (Player.Coins, Player.GetSettingInt(Attempts)));
        Assert.Contains("NotEnoughCoins", Draw());

        Items.GetItem(2)!.ValueToUnlock = 10;
        Assert.Contains("New.Text1", Draw());
        Assert.Equal((0, 0, false), (Player.Coins, Player.GetSettingInt(Attempts), button.Interactable));

        string Draw()
        {
            button.Click();
            var panel = Engine.Current.Scenes.First<ItemDialog>()!.Find("Panel_Result")!;
            var text = panel.Find<Label>("Content")!.Text;
            panel.Find<Button>("btnApply")!.Click();
            Frames(1);
            return text;
        }
    }

    /// <summary>Two items for ten coins each; the first is open.</summary>
    private Button Offer(string settings, int coins)
    {
        Engine.Current.Scenes.Make("Items")
            .Add<GenericGameItemManager>(items => (items.AutoCreateItems, items.NumberOfItems) = (true, 2));
        Items.Items[0].IsUnlocked = true;
        Player.Coins = coins;
        return Show($"""<Button name="Buy"><With><UnlockGenericGameItemButton {settings}/></With></Button>""")
            .Find<Button>("Buy")!;
    }
}
