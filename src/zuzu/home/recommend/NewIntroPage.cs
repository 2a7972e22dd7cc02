using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>An upright page that shows what the app does; each picture comes to life when it is scrolled into view.</summary>
public sealed class NewIntroPage : SingleFrameworkWithTemplate<NewIntroPage>
{
    /// <summary>Hears where the page is scrolled to.</summary>
    public Action<Vector2>? CallBack_ValueChanged;

    [Child("Canvas/Scroll View")] private ScrollArea scrollRect = null!;
    [Child("Canvas/Scroll View/Viewport/Content")] private SceneObject rectTransContent = null!;
    [Child("Canvas/Scroll View/Viewport/UpCheckLine")] private SceneObject transUpCheckLine = null!;
    [Child("Canvas/Scroll View/Viewport/DownCheckLine")] private SceneObject transDownCheckLine = null!;

    /// <summary>The items that have not played yet.</summary>
    private List<Item> waiting = [];

    // taps on the three friends at the foot of the page
    public event Action? CallBack_SomeThing_1;
    public event Action? CallBack_SomeThing_2;
    public event Action? CallBack_SomeThing_3;

    public override void Init()
    {
        base.Init();
        InitComment();
        AddScrollListener();
    }

    /// <summary>Gathers the items and their motions.</summary>
    public void InitComment() => waiting =
    [
        .. from item in rectTransContent.Children
           let things = item.Find("DynamicItems")!
           let motions = things.Children.Select(static thing => thing.Get<StoredMotion>()).OfType<StoredMotion>()
           select new Item(item.Find("CheckLine")!, things, [.. motions]),
    ];

    public void AddScrollListener() => scrollRect.Moved.Add(CheckAnimState);

    /// <summary>Plays the items whose line has come between the two markers.</summary>
    public void CheckAnimState(Vector2 p)
    {
        CallBack_ValueChanged?.Invoke(p);
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var (line, things, motions) = waiting[i];
            if (line.WorldAt.Y < transDownCheckLine.WorldAt.Y || line.WorldAt.Y > transUpCheckLine.WorldAt.Y)
                continue;
            waiting.RemoveAt(i);
            things.Visible = true;
            motions.ForEach(static motion => motion.Play());
        }
    }

    public void OtherSomeThing_1() => CallBack_SomeThing_1?.Invoke();

    public void OtherSomeThing_2() => CallBack_SomeThing_2?.Invoke();

    public void OtherSomeThing_3() => CallBack_SomeThing_3?.Invoke();

    protected override void OnShown()
    {
        Global.SetRequestedPortrait();
        this.Say(Library.Clip("voice/MainPageUI/introduction"));
    }

    protected override void OnHidden() => Global.SetRequestedLandscapeOrientation();

    private sealed record Item(SceneObject Line, SceneObject Things, List<StoredMotion> Motions);
}
