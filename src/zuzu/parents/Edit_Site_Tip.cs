using Stage;

namespace Zuzu;

/// <summary>A form for one address, new or old, over whatever page needs one. It is gone once it is hidden.</summary>
public sealed class Edit_Site_Tip : SingleFrameworkWithTemplate<Edit_Site_Tip>
{
    private const int PhoneLength = 11;
    private const float OneLine = 66, UnderOneLine = -96, UnderMoreLines = -185;

    public Field InputField_Name = null!, InputField_Phone = null!, InputField_Address = null!;
    public Label TextField_Address = null!;
    public SceneObject line = null!;

    [Child("Tran_p")] private SceneObject paper = null!;

    /// <summary>The record that is being edited, and after a save the saved one; none for a new address.</summary>
    public JsonData? AddressJson { get; private set; }

    /// <summary>Runs once, after the address was saved.</summary>
    public Action? CallBack { get; set; }

    /// <summary>Hears of the saved record, before <see cref="CallBack"/>: the page that chooses an address takes it.</summary>
    public Action<JsonData>? Saved { get; set; }

    /// <param name="data">The record to edit; none for a new address.</param>
    /// <param name="type">1 over the gift exchange, 0 anywhere else.</param>
    public void InitEidtUI(JsonData? data, int type)
    {
        AddressJson = data ?? AddressJson;
        var isNew = AddressJson == null;
        paper.Find("Text_t1")!.Visible = isNew && type == 0;
        paper.Find("Text_t2")!.Visible = !isNew && type == 0;
        paper.Find("Text_t3")!.Visible = isNew && type == 1;
        paper.Find("Text_t4")!.Visible = !isNew && type == 1;
        paper.Find("Button_confirm")!.Visible = isNew;
        paper.Find("Button_confirm1")!.Visible = !isNew;
        paper.Find("Text_c2")!.Visible = true;
        if (!isNew)
            (InputField_Name.Text, InputField_Phone.Text, InputField_Address.Text) =
                (Kept("user_name"), Kept("phone"), Kept("region") + Kept("address"));
        InputField_Address.Changed.Set(_ => OnAddValueChange());
        OnAddValueChange();
    }

    /// <summary>Keeps the line under the address.</summary>
    public void OnAddValueChange()
    {
        var height = TextField_Address.Measure(TextField_Address.Object.Extent.X).Y;
        line.LocalAt = new(0, height > OneLine ? UnderMoreLines : UnderOneLine);
    }

    /// <summary>Sends the address, or says in each field what is wrong with it.</summary>
    public void SaveAddrInfo()
    {
        var hasName = Check(InputField_Name, InputField_Name.Text != "", "请输入收件人姓名");
        var hasPhone = Check(InputField_Phone, InputField_Phone.Text.Length == PhoneLength,
            InputField_Phone.Text == "" ? "请输入收件人手机号码" : "请输入正确的收件人手机号码");
        var hasAddress = Check(InputField_Address, InputField_Address.Text != "", "请输入详细地址");
        if (!hasName || !hasPhone || !hasAddress)
            return;
        var fields = new Dictionary<string, object>
        {
            ["user"] = Global.userInfo.UID,
            ["version"] = Global.version,
            ["user_name"] = InputField_Name.Text,
            ["phone"] = InputField_Phone.Text,
            ["address"] = InputField_Address.Text,
            ["region"] = "",
        };
        if (AddressJson != null)
            (fields["id"], fields["switch"]) = (Kept("id"), Kept("switch"));
        Engine.Start(ToolKit.PostHttp(Http.Set_User_Address, fields, TakeAnswer, showTip: true), this);
    }

    /// <summary>Closes the form; where something was changed, it offers to save that.</summary>
    public void CloseEditAddr()
    {
        var typed = (InputField_Name.Text, InputField_Phone.Text, InputField_Address.Text);
        if (typed == (Kept("user_name"), Kept("phone"), Kept("address")))
            hide();
        else
            ShowTip.Instance.ShowPanelGetResult("是否保存当前修改的信息？", SaveAddrInfo, hide, "提醒信息", "保存", "取消");
    }

    protected override void OnHidden()
    {
        Destroy();
        Object.Remove();
    }

    private string Kept(string field) => AddressJson?.Text(field) ?? "";

    private bool Check(Field field, bool isRight, string complaint)
    {
        if (isRight)
            return true;
        field.Object.Find<Label>("Placeholder")!.Text = $"<color=#ff0000>{complaint}</color>";
        field.Text = "";
        if (Input.Selected == field.Object)
            Input.Select(null);
        return false;
    }

    private void TakeAnswer(WebRequest reply)
    {
        if (!reply.Succeeded)
        {
            ShowTip.Instance.ShowMessageDelayHide("没有成功，请稍后再试");
            return;
        }
        var all = reply.Data?.Get("user_address_all")?.Items ?? [];
        AddressJson = AddressJson == null ? all.FirstOrDefault()
            : all.LastOrDefault(each => each.Text("id") == Kept("id"), AddressJson);
        hide();
        ShowTip.Instance.ShowMessageDelayHide("地址提交成功");
        if (AddressJson != null)
            Saved?.Invoke(AddressJson);
        CallBack?.Invoke();
        CallBack = null;
    }
}
