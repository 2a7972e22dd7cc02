using Stage;

namespace Zuzu;

/// <summary>Three slides that take turns; each leads to a page about the app.</summary>
public sealed class NewLookItem : Component
{
    private const double MoveSeconds = 0.5, WrapAfter = 0.6;

    /// <summary>Seconds that a slide stays.</summary>
    public int Timer = 3;

    /// <summary>The width of a slide.</summary>
    public float offsetw = 363;

    public List<Toggle> allPointItem = [];
    public List<SceneObject> allTexItem = [];

    private readonly List<Motion> moves = [];

    // the wait for the next step, and for the end of the step that is under way
    private Motion? Do1, Do2;

    /// <summary>The slide in view.</summary>
    public int index_point { get; private set; }

    /// <summary>Lets the next slide come in after a while.</summary>
    public void MoveTra()
    {
        Do1?.Kill();
        Do1 = this.Later(Timer, Step);
    }

    /// <summary>Shows the slide of a dot.</summary>
    public void OnClickV(int index)
    {
        if (index != index_point)
            Show(index);
    }

    protected override void OnCreated()
    {
        Bind(0, "KCTJ_GFJS", static () => NewIntroPage.simpleShow());
        Bind(1, "KCTJ_KCTS", static () => WebviewUI.Instance.OpenWebviewWithRectobj(Http.courseFeaturePage));
        Bind(2, "KCTJ_CZS", static () => WebviewUI.Instance.OpenWebviewWithRectobj(Http.Page("/activity/academyDesc")));
    }

    protected override void OnShown() => Show(0);

    protected override void OnHidden() => Stop();

    private void Bind(int slide, string usage, Action open) =>
        Object.Find<Button>($"Mask/Tra/RawImageItem{slide}/Button_Look")!.Clicked.Add(() =>
        {
            open();
            ToolKit.CountWithFirstUse(usage);
        });

    /// <summary>Puts a slide in view, and the others in a queue to its right.</summary>
    private void Show(int index)
    {
        Stop();
        index_point = index;
        allPointItem[index].IsOn = true;
        foreach (var (place, slide) in allTexItem.Index())
            slide.At = new(offsetw * ((place - index + allTexItem.Count) % allTexItem.Count), 0);
        MoveTra();
    }

    private void Step()
    {
        foreach (var slide in allTexItem)
            moves.Add(slide.MoveXTo(slide.At.X - offsetw, MoveSeconds));
        Do2 = Engine.Motions.Call(WrapAfter, () => Show((index_point + 1) % allPointItem.Count));
    }

    private void Stop()
    {
        Do1?.Kill();
        Do2?.Kill();
        moves.ForEach(static move => move.Kill());
        moves.Clear();
    }
}
