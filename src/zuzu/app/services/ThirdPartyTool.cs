namespace Zuzu;

/// <summary>The way to services of a phone. What a computer does not have answers "not available".</summary>
public partial class ThirdPartyTool : SingleFramework<ThirdPartyTool>
{
    /// <summary>Tells whether WeChat opened; it is an app of phones.</summary>
    public void OpenWeChat(Action<bool>? callback) => callback?.Invoke(false);
}
