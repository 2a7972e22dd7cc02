using Stage;

namespace Zuzu;

/// <summary>Lets the gallery open the child's card and the address form.</summary>
public sealed class ProfileSamples : Component
{
    public void ShowCard() => Library.Template("parents/Card").Copy(Object);

    public void NewAddress() => Edit(null);

    /// <summary>Edits the newest address of the account.</summary>
    public void EditAddress() => Engine.Start(ToolKit.GetHttp(Http.Get_User_Address + Global.userInfo.UID,
        reply => Edit(reply.Data?.Items.FirstOrDefault()), showTip: true), this);

    private void Edit(JsonData? record)
    {
        Edit_Site_Tip.simpleShow(Object);
        Edit_Site_Tip.Instance.InitEidtUI(record, 0);
    }
}
