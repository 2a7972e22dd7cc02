namespace Zuzu;

/// <content>The second way to log in.</content>
public sealed partial class ParentsAreaPage
{
    /// <summary>Binds the WeChat of this device, or lets the bound one go after asking.</summary>
    public void BindWechat()
    {
        if (User.HaveWechat)
            Confirm("确认解除微信绑定？", "确定", UnbindWechat);
        else
            ThirdPartyTool.Instance.LoginWithWX(identity => SendWechat(identity, _ =>
            {
                (User.unionid, User.Nickname) = (identity["unionid"], identity["nickname"]);
                Tell("绑定成功");
                InitBind();
            }));
    }

    /// <summary>Binds whom the sharing service has authorised.</summary>
    public void OnAuthResultHandler(int reqID, ResponseState state, ShareTarget type, IReadOnlyDictionary<string, string>? result)
    {
        U.Log(state switch
        {
            ResponseState.Cancel => "cancel !",
            ResponseState.Fail => $"authorisation failed: {result?.GetValueOrDefault("error_msg")}",
            _ => $"authorised at {type}",
        });
        if (state == ResponseState.Success && result is { Count: > 0 })
            SendWechat(result, reply =>
            {
                if (RecordIn(reply) is not { } identity)
                    return;
                User.Nickname = identity.Text("nickname", User.Nickname);
                User.unionid = identity.Text("unionid", User.unionid);
                Tell("绑定成功");
                InitUI();
            });
    }

    public void CopyWeChat() => Tell("复制成功");

    private void SendWechat(IReadOnlyDictionary<string, string> identity, Action<WebRequest> accepted)
    {
        if (Removed)
            return;
        var fields = identity.ToDictionary(static told => told.Key, static told => (object)told.Value);
        fields["id"] = User.UID;
        Post(Http.wechatBindUrl, fields, reply =>
        {
            if (IsAccepted(reply))
                accepted(reply);
        });
    }

    private void UnbindWechat() => Post(Http.wechatUnbindUrl, new() { ["id"] = User.UID, ["unionid"] = User.unionid }, reply =>
    {
        if (!IsAccepted(reply))
        {
            U.Log(reply.Message);
            return;
        }
        User.unionid = User.Nickname = "";
        Tell("解绑成功");
        InitBind();
    });
}
