using Stage;

namespace Zuzu;

/// <summary>The page on which energy, or energy and coin, becomes a gift. <c>simpleShow()</c> opens it over any scene.</summary>
public sealed partial class ExChangeUI : SingleFrameworkWithTemplate<ExChangeUI>
{
    /// <summary>The notice on the bus with which the page says that it has closed.</summary>
    public const string ClosedNotice = "ExChangeUIClose";

    private const string PageName = "礼物兑换";
    private const int SlotPictureHeight = 378;

    [Child("Canvas/Slots")] private SceneObject slots = null!;
    [Child("Canvas/Energy/Text")] private Label Text_EnergyCount = null!;
    [Child("Obj_PayUI/Paper/Energy/Text")] private Label Text_EnergyCount1 = null!;
    [Child("Canvas/Coin/Text")] private Label Text_ZqxCount = null!;
    [Child("Canvas/Image2/Text_Tip")] private Label Text_Tip = null!;
    [Child("Canvas/Image2/Text_Tip1")] private Label Text_Tip1 = null!;
    [Child("Canvas/Btn_explain")] private SceneObject Btn_explain = null!;
    [Child("Canvas/Btn_ExList")] private SceneObject Btn_ExList = null!;
    [Child("Image_Tip")] private SceneObject Image_Tip = null!;

    /// <summary>The last list that could be read; none until the first has come.</summary>
    private GiftList? list;

    /// <summary>Runs once, when the page is hidden.</summary>
    public Action? closecall { get; set; }

    public IReadOnlyList<SceneObject> AllItemList => slots.Children;
    public JsonData? userJsonData => list?.Data;
    public float totalEnergy => list?.Energy ?? 0;
    public float totalzqx => list?.Coin ?? 0;

    /// <summary>A gift on the page can be exchanged now.</summary>
    public bool haveBuy { get; private set; }

    private static bool IsFullMode => MainManager.Instance.isUpdateOver;

    public void InitUI()
    {
        ShowHeaderButtons();
        Find("Canvas/Image_t")!.Visible = IsFullMode;
        Find("Canvas/Image_Order")!.Visible = !IsFullMode;
        Fetch(first =>
        {
            Take(first);
            InitItemUI();
        }, failed: Close);
    }

    /// <summary>A gift can be had once a day. Nothing is said or closed: somebody may be choosing.</summary>
    public void AskAgain() => Fetch(fresh =>
    {
        Take(fresh);
        FillSlots();
    });

    public void ReInitUI() => Fetch(ShowOutcome);

    /// <summary>Shows how things stand after an exchange.</summary>
    public void ShowOutcome(GiftList fresh)
    {
        Take(fresh);
        InitOrderUI();
        InitItemUI();
        ShowDelivery();
    }

    /// <summary>Puts each gift into its slot, and greets the child.</summary>
    public void InitItemUI()
    {
        FillSlots();
        Greet();
    }

    /// <summary>Takes the page away, so that its next opening asks the server again.</summary>
    public void Close()
    {
        Destroy();
        hide();
        Object.Remove();
    }

    public void GoToShop() => ToolKit.GoTo("MainPage");

    protected override void OnCreated()
    {
        base.OnCreated();
        InitUI();
        Global.BeginPager(PageName);
        var tips = DataManager.Instance.GetWordByKey("exchangetip").Split(';');
        (Text_Tip.Text, Text_Tip1.Text) = (tips[0], tips.ElementAtOrDefault(1) ?? "");
    }

    protected override void OnHidden()
    {
        var then = closecall;
        closecall = null;
        then?.Invoke();
        if (DataManager.Instance1 == null)
            return;
        Global.BeginPager(Global.LastPage);
        Hush();
        Nimbo_Messager.Instance1?.TriggerMessage(new MessageCallBack(ClosedNotice));
    }

    private static void Tell(string tip) => ShowTip.Instance.ShowMessageDelayHide(tip);

    private void ShowHeaderButtons() => Btn_explain.Visible = Btn_ExList.Visible = IsFullMode;

    private void Fetch(Action<GiftList> arrived, Action? failed = null) => ShopDataManager.Instance.GetGiftList(reply =>
    {
        if (GiftList.Read(reply) is { } fresh)
        {
            arrived(fresh);
            return;
        }
        Tell("网络异常");
        failed?.Invoke();
    }, Object, isclear: true);

    private void Take(GiftList fresh)
    {
        list = fresh;
        Text_EnergyCount.Text = Text_EnergyCount1.Text = fresh.Data["total"].Text("energy");
        Text_ZqxCount.Text = fresh.Data["total"].Text("zqx");
        (Global.totalScore, Global.userInfo.UserZqx) = ((int)fresh.Energy, fresh.Coin);
        Nimbo_Messager.Instance.TriggerMessage(new Msg_UpateEnergyItem());
    }

    private void FillSlots()
    {
        haveBuy = false;
        foreach (var (index, gift) in list!.Gifts.Index())
            if (!(IsFullMode && gift.Entry.Text("review_switch") == "1")
                && AllItemList.ElementAtOrDefault(gift.Slot - 1) is { } slot)
                Fill(slot, gift, index);
    }

    private void Fill(SceneObject slot, Gift gift, int index)
    {
        slot.Visible = slot.Find("zqx")!.Visible = slot.Find("energy2")!.Visible = true;
        slot.Find<Label>("Text_name")!.Text = Label.Literal(gift.Name);
        slot.Find<Label>("energy1/Text")!.Text = gift.Entry.Text("single_energy");
        slot.Find<Label>("energy2/Text")!.Text = gift.Entry.Text("one_energy");
        slot.Find<Label>("zqx/Text")!.Text = gift.Entry.Text("one_zqx");
        ShowPicture(gift, slot.Find<Picture>("Img_Icon")!, SlotPictureHeight);
        slot.Find("Btn_CanBuy")!.Visible = gift.IsOpen;
        haveBuy |= gift.IsOpen;
        slot.Find<Button>("Btn_CanBuy")!.Clicked.Set(() => OpenPayUI(index));
        slot.Find<Button>("Btn_CantBuy")!.Clicked.Set(() => BtnCantExChange(index));
    }

    /// <summary>A picture keeps its own size, unless it is higher than its place.</summary>
    private void ShowPicture(Gift gift, Picture place, int highest) =>
        ABManager.Instance.LoadHttpImage(list!.Prefix, gift.Entry.Text("gift_image"), art =>
        {
            if (art == null)
                return;
            place.Art = art;
            place.Object.Size = art.Size.Y <= highest ? art.Size : new((int)(highest / art.Size.Y * art.Size.X), highest);
        }, Object);
}
