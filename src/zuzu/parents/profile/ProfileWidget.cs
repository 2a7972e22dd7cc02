using Stage;

namespace Zuzu;

/// <summary>Shows one thing of the child's profile: afresh whenever it is shown, and when that changes.</summary>
public abstract class ProfileWidget : Component
{
    /// <summary>The notice with which the user's record tells of the change.</summary>
    protected abstract string Notice { get; }

    protected abstract void Redraw();

    protected bool Hear(BaseMessage message)
    {
        if (message is MessageCallBack notice && notice.UiName == Notice)
            Redraw();
        return true;
    }

    protected override void OnShown()
    {
        Redraw();
        Nimbo_Messager.Instance.AddListener<MessageCallBack>(Hear);
    }

    protected override void OnHidden() => Nimbo_Messager.Instance1?.RemoveListener<MessageCallBack>(Hear);
}
