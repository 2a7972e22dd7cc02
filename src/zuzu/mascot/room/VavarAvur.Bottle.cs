using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The bottle in which earned energy waits, and the shelf of what it buys.</content>
public sealed partial class VavarAvur
{
    private const string EmptyLine = "现在能量瓶已经空啦多多学习可以获得更多能量哦";
    private const float StandingBottle = 0.556f, CarriedBottle = 0.2f;
    private const double DrinkSeconds = 3, GlowSeconds = 3;
    private const int SlotPicture = 2;

    private static readonly Vector2 Mouth = new(1, 0);

    [Child("Objs/Bottle")] private SceneObject bottle = null!;
    [Child("Objs/Bottle/tile")] private SceneObject bottleTrail = null!;
    [Child("Objs/EmptyBottle")] private SceneObject emptyBottle = null!;
    [Child("Objs/zuzu/EnergyEffect")] private SceneObject energyEffect = null!;
    [Child("Objs/Gift")] private SceneObject gift = null!;

    public void OnClickBottle()
    {
        StopTalk();
        Perform(Global.shareScore < 1 ? Tell(EmptyLine) : Drink());
    }

    /// <summary>Tells the school that the energy is drunk, and celebrates if that was enough for another level.</summary>
    /// <param name="fun">Follows when all went well.</param>
    public void AddZuzuScore(Action? fun) => Ask(Http.drinkEnergy, showTip: false, _ =>
    {
        var before = ZuzuLevel;
        DataManager.Instance.GetZuzuLevelData(() =>
        {
            if (Removed)
                return;
            RankPage.Inst?.InitTopBar();
            if (ZuzuLevel == before)
                fun?.Invoke();
            else
                LevelUp(fun);
        });
    });

    /// <summary>Puts the pictures of the school's gifts on the shelf, as many as it has room for.</summary>
    public void InitGift() => Ask(Http.gift_view, showTip: true, list =>
    {
        var hidden = MainManager.Instance.isUpdateOver ? "1" : "0";
        var offers = (list?.Get("commodity")?.Items ?? []).Where(offer => offer.Text("review_switch") != hidden);
        foreach (var (slot, offer) in gift.Children.Zip(offers))
        {
            var picture = slot.Children[SlotPicture].Get<Picture>()!;
            slot.Visible = true;
            ABManager.Instance.LoadHttpImage(
                list!.Text("prefix"), offer.Text("gift2_image"), art => picture.Art = art ?? picture.Art, Object);
        }
    });

    /// <summary>Asks the school about this child; of a failure nobody hears.</summary>
    private void Ask(string url, bool showTip, Action<JsonData?> then)
    {
        var address = new HttpGetMode(url);
        address.addParam("user_id", User.UID);
        address.addParam("book_id", DataManager.Instance.GetAppStage());
        Engine.Start(ToolKit.GetHttp(address.Url, reply =>
        {
            if (reply.Status == 200 && reply.Json?.Get("code")?.ToJson() == "200")
                then(reply.Data);
        }, showTip), this);
    }

    private void ShowBottle(bool isEmpty) => (bottle.Visible, emptyBottle.Visible) = (!isEmpty, isEmpty);

    private IEnumerator<Wait> Drink()
    {
        ShopDataManager.Instance.GetGiftTipData(static _ => { });
        var place = bottle.At;
        bottleTrail.Visible = true;
        bottle.MoveTo(Mouth, 0.5);
        yield return Wait.For(bottle.ScaleTo(CarriedBottle, 1));
        bottle.Visible = bottleTrail.Visible = false;
        PlayThenStand("henengliang");
        Sound("喝能量声音");
        yield return Wait.RealSeconds(DrinkSeconds);
        energyEffect.Visible = true;
        Engine.Motions.Call(GlowSeconds, () => energyEffect.Visible = false);
        (emptyBottle.At, emptyBottle.Scale) = (bottle.At, bottle.Scale);
        ShowBottle(isEmpty: true);
        AddZuzuScore(null);
        emptyBottle.MoveTo(place, 1);
        yield return Wait.For(emptyBottle.ScaleTo(StandingBottle, 1));
    }
}
