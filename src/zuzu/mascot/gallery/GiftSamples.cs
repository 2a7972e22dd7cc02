using System.Text.Json.Nodes;
using Stage;

namespace Zuzu;

/// <summary>Lets the gallery open the pages around gifts and offers, also with what our school never sends.</summary>
public sealed class GiftSamples : Component
{
    private const string Parcels = """
        [
          {"gift_id": 6, "energy": 800, "zqx": 40, "create_time": "1803952800", "orderno": "000123456789", "ordername": "示例快递"},
          {"gift_id": 3, "energy": 120, "zqx": 0, "create_time": "1803866400", "type": "取消兑换"},
          {"gift_id": 1, "energy": 30, "zqx": 0, "create_time": "1609459200"}
        ]
        """;

    /// <summary>Seen instead of the samples until there is a child.</summary>
    public SceneObject enter = null!;

    public void Enter() => CardSamples.SignIn();

    public void Gifts() => ExChangeUI.simpleShow();

    /// <summary>The gift page as a server that ships would fill it.</summary>
    public void Shipped() => Engine.Start(ShowParcels(), this);

    public void Shop(int kind) => ShopViewUI.Instance.OpenWebviewWithRectobj(0, type: kind);

    public void Invitation() => PrivilegeViewUI.Instance.OpenWebviewWithRectobj();

    public void Book() => NimboMagicBookPager.simpleShow();

    protected override void OnCreated() => enter.Visible = !(Object.Visible = HomeCourseDataManger.UserIsKnown);

    private static IEnumerator<Wait> ShowParcels()
    {
        ExChangeUI.simpleShow();
        yield return Wait.Until(static () => ExChangeUI.Inst is not { userJsonData: null });
        if (ExChangeUI.Inst is not { } page)
            yield break;
        var data = JsonNode.Parse(page.userJsonData!.ToJson())!;
        data["change_list_info"] = JsonNode.Parse(Parcels);
        data["expressinfo"] = data["change_list_info"]![0]!.DeepClone();
        page.ShowOutcome(GiftList.Read(new JsonObject { ["data"] = data }.ToJsonString())!);
    }
}
