namespace Zuzu;

/// <summary>Leads to the home page.</summary>
public sealed class OnButtonBackMainWorld : OnButtonClick
{
    public override void OnClick() => WayOn.Home();
}
