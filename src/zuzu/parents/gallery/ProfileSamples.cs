using Stage;

namespace Zuzu;

/// <summary>Lets the gallery open the child's card and the address form, the latter also as a page that sends gifts does.</summary>
public sealed class ProfileSamples : Component
{
    /// <summary>Says where a gift would go.</summary>
    public Label addressLine = null!;

    private JsonData? chosen;

    public void ShowCard() => Library.Template("parents/Card").Copy(Object);

    public void NewAddress() => Edit(null, 0);

    /// <summary>Edits the newest address of the account.</summary>
    public void EditAddress() => Engine.Start(ToolKit.GetHttp(Http.Get_User_Address + Global.userInfo.UID,
        reply => Edit(reply.Data?.Items.FirstOrDefault(), 0), showTip: true), this);

    /// <summary>Asks for the address of a gift; from the second time on, the one that was saved is edited.</summary>
    public void ChooseAddress() => Edit(chosen, 1).Saved = ShowAddressUI;

    private void ShowAddressUI(JsonData record)
    {
        chosen = record;
        addressLine.Text = Label.Literal($"{record.Text("user_name")}  {record.Text("region")}{record.Text("address")}");
    }

    private Edit_Site_Tip Edit(JsonData? record, int kind)
    {
        Edit_Site_Tip.simpleShow(Object);
        Edit_Site_Tip.Instance.InitEidtUI(record, kind);
        return Edit_Site_Tip.Instance;
    }
}
