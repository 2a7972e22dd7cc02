using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The login as the park has it: by phone number only, and with the child's profile behind it.</summary>
public sealed class LC_Login : LoginPanel
{
    private bool isInit;

    /// <summary>Shows it over everything. It needs no hall.</summary>
    /// <param name="over">What it stands in; null for the root of the scene.</param>
    /// <param name="then">Goes on with the account that has logged in.</param>
    public static void Ask(SceneObject? over, Action then)
    {
        if (Inst != null)
            return;
        var panel = Library.Template(nameof(LC_Login)).Copy(over).Get<LC_Login>()!;
        panel.InitLogin();
        panel.LoginSuccessAction += panel.CloseSelf;
        panel.LoginSuccessAction += then;
    }

    public void InitLogin()
    {
        if (isInit)
            return;
        isInit = true;
        Find("btn_phone1")!.Scale = Vector2.Zero;
        Find("LoginPanel/btn_phone")!.Scale = Vector2.Zero;
        Find("LoginPanel/Ways")!.Visible = false;
        Find("Tran/zuzuicon")!.Visible = false;
        LoginSuccessAction += () => LC_ChangeName.AskForName(Object.Parent);
    }

    public void CloseSelf() => Object.Remove();
}
