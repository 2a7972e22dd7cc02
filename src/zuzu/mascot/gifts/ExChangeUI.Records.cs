using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>What the child has exchanged, and what is on its way.</content>
public sealed partial class ExChangeUI
{
    private const float TipsAlone = -234, TipsUnderDelivery = -300;

    [Child("MyOrderUI")] private SceneObject MyOrderUI = null!;
    [Child("MyOrderUI/Paper/List/OrderContent")] private SceneObject OrderContent = null!;
    [Child("MyOrderUI/OrderItem")] private SceneObject OrderItem = null!;

    public IReadOnlyList<JsonData> change_list_info => list?.Records ?? [];

    public void ShowOrderList()
    {
        if (change_list_info.Count > 0)
            InitOrderUI();
        else
            Tell("您还没有兑换记录");
    }

    /// <summary>Makes the records anew, and shows them.</summary>
    public void InitOrderUI()
    {
        ToolKit.DestroyImmediateAllChild(OrderContent);
        OrderContent.At = default;
        MyOrderUI.Visible = true;
        MyOrderUI.Find("Text")!.Visible = IsFullMode;
        MyOrderUI.Find("Text_1")!.Visible = !IsFullMode;
        foreach (var record in change_list_info)
        {
            var item = OrderItem.Copy(OrderContent);
            item.Visible = true;
            InitOrderItem(record, item);
        }
    }

    public void InitOrderItem(JsonData record, SceneObject item)
    {
        if (list!.Gifts.LastOrDefault(gift => gift.Id == record.Text("gift_id")) is { } known)
            item.Find<Label>("Text_name")!.Text = Label.Literal(known.Name);
        item.Find<Label>("Text_content")!.Text = $"消耗<color=#FFAB4F>{Spent(record)}</color>";
        var parcel = record.Text("orderno");
        var (isShipped, isCancelled) = (parcel != "", record.Text("type") == "取消兑换");
        item.Find<Label>("Text_content2")!.Text = isShipped
            ? $"\n<size=32>{Label.Literal(record.Text("ordername"))}:{Label.Literal(parcel)}</size>"
            : TimeOf(record).ToString("兑换时间:yyyy.MM.dd HH:mm", CultureInfo.InvariantCulture);
        item.Find("Btn_Copy")!.Visible = item.Find("Image_transport")!.Visible = isShipped;
        item.Find("Image_packaging")!.Visible = !isShipped && !isCancelled;
        item.Find("Image_cancel")!.Visible = isCancelled;
        item.Find<Button>("Btn_Copy")!.Clicked.Set(() =>
        {
            ZuzuApp.Settings.Display.Clipboard = parcel;
            Tell("复制成功");
        });
    }

    private static string Amount(float number) => number.ToString(CultureInfo.InvariantCulture);

    private static DateTime TimeOf(JsonData record) => ToolKit.ConvertStringToDateTime(record.Text("create_time"));

    private static string Spent(JsonData record)
    {
        var energy = GiftList.TryNumber(record, "energy", out var read) ? read : 0;
        return GiftList.TryNumber(record, "zqx", out var coin) && coin > 0 && energy > 0
            ? $"{Amount(coin)}Pindle币+{Amount(energy)}能量" : $"{Amount(energy)}能量";
    }

    private void ShowDelivery()
    {
        var isUnderWay = list!.Data.Text("expressinfo") != "";
        Find("Canvas/Image2")!.LocalAt = new(0, isUnderWay ? TipsUnderDelivery : TipsAlone);
        if (!isUnderWay)
            return;
        var parcel = list.Data["expressinfo"];
        Object.Find<Label>("Canvas/Text_ExpressInfo")!.Text = parcel.Text("ordername") == ""
            ? "礼物发货中，请耐心等待"
            : Label.Literal($"礼物已发货，物流信息：{parcel.Text("ordername")} {parcel.Text("orderno")}");
    }
}
