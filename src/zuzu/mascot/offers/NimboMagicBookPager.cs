using Stage;

namespace Zuzu;

/// <summary>A page in portrait about the textbook that fits the child's stage.</summary>
public sealed class NimboMagicBookPager : SingleFrameworkWithTemplate<NimboMagicBookPager>
{
    private const string ServiceAccount = "dorvex";
    private const float HintUntil = 0.9f;

    private static readonly Volume First = new("1A", 35, 30), Second = new("1B", 38, 33);

    public string bookTitle = "", shareText = "";
    public SceneObject Obj_1A = null!, Obj_1B = null!, Cell2 = null!;
    public Label Text_oldp = null!, Text_newp = null!, TipText = null!, Img_Text = null!;
    public Button _Button_Btn_Buy = null!;

    [Child("NimboMagicBookPage/Cell2/Image/Pra/Btn_BackWorlds")] private Button _Button_Btn_BackWorlds = null!;
    [Child("NimboMagicBookPage/Btn_/Image_down")] private Picture _image_down = null!;
    [Child("NimboMagicBookPage/Cell5/MonsterScrollView")] private ScrollArea _scrollRect = null!;
    [Child("NimboMagicBookPage/CellWechat")] private SceneObject _trans_wechat = null!;
    [Child("NimboMagicBookPage/CellWechat/goOn2")] private Button _button_CloseWechat = null!;
    [Child("NimboMagicBookPage/CellWechat/btnKnow")] private Button _btn_CopyBtn = null!;

    /// <summary>Runs once, when the page is hidden.</summary>
    public Action? CloseBack { get; set; }

    private static Volume Fitting => Global.userInfo.StudyStage.Contains("幼升小") ? First : Second;

    public override void Init() => BindingEvent();

    public void BindingEvent()
    {
        _Button_Btn_Buy.Clicked.Set(Button_Btn_Buy_onClick);
        _Button_Btn_BackWorlds.Clicked.Set(Button_Btn_BackWorlds_onClick);
        _button_CloseWechat.Clicked.Set(() => _trans_wechat.Visible = false);
        _btn_CopyBtn.Clicked.Set(() =>
        {
            _trans_wechat.Visible = false;
            ToolKit.CopyGoToWeChat(ServiceAccount, null);
        });
        _scrollRect.Moved.Set(place => _image_down.Enabled = place.Y >= HintUntil);
    }

    /// <summary>Turns the screen, and with it the units that the page is laid out in.</summary>
    public void SetCanvasScale() => Global.SetRequestedPortrait();

    public void AfterHide() => Global.SetRequestedLandscapeOrientation();

    public void Button_Btn_Buy_onClick() => _trans_wechat.Visible = true;

    public void Button_Btn_BackWorlds_onClick() => Object.Remove();

    public void ShareTaskWeChat() => ShareTask(ShareTarget.Chat);

    public void ShareTaskWeChatMoments() => ShareTask(ShareTarget.Moments);

    /// <summary>Shares the book's web page; that fails when the configuration does not name it.</summary>
    public void ShareTask(ShareTarget plantform)
    {
        ToolKit.UM_Event("fenxiangkapian");
        var row = $"分享{Fitting.Name.ToLowerInvariant()}教材";
        if (AddressIn(row) is { } page && AddressIn($"{row}icon") is { } icon)
            ThirdPartyTool.Instance.ShareWebpageContent(
                plantform, new ShareContent(shareText, $"《{bookTitle}》{Fitting.Name}，1年级不可错过的数学思维训练教材", page, icon),
                worked => OnShareResultHandler(0, ShareService.StateOf(worked), plantform, null));
        else
            OnShareResultHandler(0, ResponseState.Fail, plantform, null);
    }

    public static void OnShareResultHandler(
        int repID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? response)
    {
        ShareManager.TellIfFailed(state);
        if (state == ResponseState.Success)
            ShowTip.Instance.ShowMessageDelayHide("分享成功");
    }

    protected override void OnShown()
    {
        SetCanvasScale();
        var volume = Fitting;
        (Obj_1A.Visible, Obj_1B.Visible) = (volume == First, volume == Second);
        (Text_oldp.Text, Text_newp.Text) = ($"原价¥{volume.OldPrice}", $"{volume.Price}");
        TipText.Text = $"关注Pindle Zuzu微信服务号，回复“{volume.Name}教材”，即可点击购买";
        Img_Text.Text = $"《{bookTitle}》 {volume.Name}";
    }

    protected override void OnFirstFrame()
    {
        foreach (var panel in new[] { Obj_1A, Obj_1B })
            panel.Size = panel.Size with { X = Global.isPad ? 1440 : 1080 };
        Cell2.At = new(0, Global.isFullScene ? -30 : 0);
    }

    protected override void OnHidden()
    {
        var then = CloseBack;
        CloseBack = null;
        then?.Invoke();
        AfterHide();
    }

    /// <summary>A row may hold a mere path, because the port of the school's pages may change from start to start.</summary>
    private static string? AddressIn(string row) =>
        ABManager.Instance.GetAbConfigAbPath(row)?.AbName is not { } address ? null
        : address.StartsWith('/') ? Http.Page(address) : address;

    private sealed record Volume(string Name, int OldPrice, int Price);
}
