using Stage;

namespace Zuzu;

/// <summary>Copies the name of the makers' WeChat account and opens WeChat, where parents can follow it.</summary>
public sealed class BindWeChatPanel : SingleFrameworkWithTemplate<BindWeChatPanel>
{
    private const string Account = "dorvex";

    [Child("btn_copy")] private Button btn_copy = null!;
    [Child("btn_close")] private Button btn_close = null!;

    public override void Init()
    {
        btn_copy.Clicked.Add(static () => ToolKit.CopyGoToWeChat(Account));
        btn_close.Clicked.Add(Object.Remove);
    }
}
