using Stage;

namespace Zuzu;

/// <summary>The page on which the user invites friends.</summary>
public sealed class FissionViewUI : InvitingPage<FissionViewUI>
{
    protected override Dictionary<string, Action<WebMessage>> Paths => new(base.Paths)
    {
        ["goShop"] = GoShop,
        ["share"] = Share,
        ["updateapp"] = UpdateApp,
    };

    protected override string Address =>
        $"{Http.fission}&version={Uri.EscapeDataString(Global.version)}&market={Uri.EscapeDataString(Global.market)}";

    private void GoShop(WebMessage message)
    {
        ToolKit.UM_Event("裂变活动_去购买");
        Close(message);
    }
}
