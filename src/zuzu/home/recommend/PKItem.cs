using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The card of a game; a tap leads to the hall of the runner park.</summary>
public sealed class PKItem : Component
{
    /// <summary>The shop's page for courses of the park.</summary>
    private const int ParkShop = 9;

    [Child("Text_Dec")] private Label Text_Dec = null!;
    [Child("Text_Price")] private Label Text_Price = null!;
    [Child("Button_buy")] private Button Button_buy = null!;
    [Child("Button_study")] private Button Button_study = null!;
    [Child("RawImage_Name")] private Picture RawImage_Name = null!;
    [Child("RawImage")] private Picture RawImage = null!;

    public void SetItemData(JsonData game)
    {
        CardPicture.Load(RawImage_Name, game.Text("name_image_url"));
        CardPicture.Load(RawImage, game.Text("cover_image_url"));
        Text_Dec.Text = game.Text("app_desc");
        var price = $"<color=#FF5823><size=60>{Shortest(game.Text("app_price"))}</size></color>";
        Text_Price.Text = $"{game.Text("app_pre_price_text")}{price}元{game.Text("app_post_price_text")}";
        Button_buy.Object.Visible = false;
        Button_buy.Clicked.Set(() => BuyClassItem(game.Int("id")));
        Button_study.Object.Visible = true;
        Button_study.Clicked.Set(Play);
        Get<Button>()!.Clicked.Set(Play);
    }

    /// <summary>Opens the game's page in the shop; in the reduced app a parent has to pass the gate first.</summary>
    public void BuyClassItem(int id)
    {
        if (MainManager.Instance.isUpdateOver)
            OpenShop();
        else
            VerifyPager_New.Ask(OpenShop);

        void OpenShop() => ShopViewUI.Instance.OpenWebviewWithRectobj(id, type: ParkShop);
    }

    private static void Play() => ToolKit.GoTo("LC_Hall");

    private static string Shortest(string price) =>
        double.TryParse(price, CultureInfo.InvariantCulture, out var yuan) ? yuan.ToString(CultureInfo.InvariantCulture) : price;
}
