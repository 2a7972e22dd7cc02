using System.Text.RegularExpressions;
using Stage;

namespace Zuzu;

/// <content>The tab with the addresses for gifts, and its form.</content>
public sealed partial class ParentsAreaPage
{
    private const int MostAddresses = 20;

    [Child("NimboAddress")] private SceneObject NimboAddress = null!;
    [Child("NimboAddress/ScrollPanel/Viewport/Content")] private SceneObject addressRows = null!;
    [Child("NimboAddress/ItemTemplate")] private SceneObject ItemTemplate = null!;
    [Child("NimboAddress/Button")] private Button addAddress = null!;
    [Child("SetAddress")] private SceneObject SetAddress = null!;
    [Child("SetAddress/inputName/Input")] private Field inputName = null!;
    [Child("SetAddress/inputPhone/Input")] private Field inputPhone = null!;
    [Child("SetAddress/inputAddress/Input")] private Field inputAddress = null!;
    [Child("SetAddress/Button_Seton")] private Button Button_Seton = null!;
    [Child("SetAddress/Button_Setoff")] private Button Button_Setoff = null!;

    /// <summary>The switch of the form.</summary>
    private bool IsDefaultAddress
    {
        get => Button_Setoff.Object.Visible;
        set => (Button_Seton.Object.Visible, Button_Setoff.Object.Visible) = (!value, value);
    }

    public void InitAddress()
    {
        addAddress.Clicked.Set(InitAddress); // nobody knows whether there is room for one more until the list has come
        Engine.Start(ToolKit.GetHttp(Http.Get_User_Address + User.UID, reply =>
        {
            if (reply is { Status: 200, Data: { } list })
                InitAddressListUI(list);
        }, showTip: true), this);
    }

    public void InitAddressListUI(JsonData AddressList)
    {
        var count = AddressList.Count;
        NimboAddress.Find("NoAddress")!.Visible = count == 0;
        NimboAddress.Find("ScrollPanel")!.Visible = NimboAddress.Find("Scrollbar")!.Visible = count > 0;
        addAddress.Clicked.Set(count < MostAddresses ? () => InitSetAddress(null) : static () => Tell("地址数量已经达到上限"));
        ToolKit.DestroyImmediateAllChild(addressRows);
        foreach (var record in AddressList.Items)
            AddRow(record);
    }

    /// <summary>Opens the form for a record, or for a new address.</summary>
    public void InitSetAddress(JsonData? data)
    {
        SetAddress.Visible = true;
        inputName.Text = data?.Text("user_name") ?? "";
        inputPhone.Text = data?.Text("phone") ?? "";
        inputAddress.Text = data?.Text("region") + data?.Text("address");
        IsDefaultAddress = data?.Text("switch") == "1";
        PointOut(null);
        Button_Seton.Clicked.Set(() => IsDefaultAddress = true);
        Button_Setoff.Clicked.Set(() => IsDefaultAddress = false);
        OnPress(SetAddress, "Button", () => SaveAddress(data));
    }

    public static bool CheckPhoneIsAble(string input) => Regex.IsMatch(input, @"\A1[0-9]{10}\z");

    private void AddRow(JsonData record)
    {
        var row = ItemTemplate.Copy(addressRows);
        row.Visible = true;
        var (name, phone) = (Label.Literal(record.Text("user_name")), Label.Literal(record.Text("phone")));
        row.Find<Label>("Text_Name")!.Text = $"{name}   <color=#545454><size=30>{phone}</size></color>";
        Write(row, "Text_Address", record.Text("region") + record.Text("address"));
        row.Find("Button_set")!.Visible = record.Text("switch") == "0";
        row.Find("Button_s")!.Visible = record.Text("switch") == "1";
        OnPress(row, "Button", () => ShowTip.Instance.AskToDelete("确定是否删除这个地址", () => Change("is_delete", "1"), "提示信息", "确定"));
        OnPress(row, "Button_Edit", () => InitSetAddress(record));
        OnPress(row, "Button_set", () => Change("switch", "1"));
        OnPress(row, "Button_s", () => Change("switch", "0"));

        void Change(string field, string value) => WriteAddress(new() { ["id"] = record.Text("id"), [field] = value });
    }

    private void SaveAddress(JsonData? record)
    {
        var wrong = inputName.Text == "" ? inputName
            : !CheckPhoneIsAble(inputPhone.Text) ? inputPhone
            : inputAddress.Text == "" ? inputAddress : null;
        PointOut(wrong);
        if (wrong != null)
            return;
        var fields = new Dictionary<string, object>
        {
            ["user_name"] = inputName.Text,
            ["phone"] = inputPhone.Text,
            ["address"] = inputAddress.Text,
            ["region"] = "",
            ["switch"] = IsDefaultAddress ? 1 : 0,
        };
        if (record != null)
            fields["id"] = record.Text("id");
        WriteAddress(fields, () =>
        {
            SetAddress.Visible = false;
            Tell("保存成功");
        });
    }

    private void PointOut(Field? wrong)
    {
        foreach (var field in (Field[])[inputName, inputPhone, inputAddress])
            field.Object.Find("Text_Tip")!.Visible = field == wrong;
    }

    private void WriteAddress(Dictionary<string, object> fields, Action? written = null) =>
        Post(Http.Set_User_Address, new(fields) { ["user"] = User.UID }, reply =>
        {
            if (!reply.Succeeded)
                return;
            InitAddressListUI(reply.Json!["data"]["user_address_all"]);
            written?.Invoke();
        });
}
