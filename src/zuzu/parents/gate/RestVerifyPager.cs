namespace Zuzu;

/// <summary>The adult gate as a page that stays in its scene, and shows the numerals alone.</summary>
public sealed class RestVerifyPager : BasePager<RestVerifyPager>
{
    private NumeralLock numerals = null!;

    /// <summary>Runs once after a pass.</summary>
    public Action? CallBack_Complete { get; set; }

    public override int pagerID => 20041;

    protected override void InitComponent() => numerals = PageObject.Find("RestVerifyPager/Panel/Image")!.Get<NumeralLock>()!;

    protected override void BindingEvent()
    {
        numerals.Opened.Add(Pass);
        numerals.Left.Add(() => Object.Visible = false);
    }

    protected override void BeforeShow()
    {
        Object.Visible = PageObject.Visible = true;
        numerals.SetTextNumber();
    }

    private void Pass()
    {
        var action = CallBack_Complete;
        CallBack_Complete = null;
        Hide();
        action?.Invoke();
    }
}
