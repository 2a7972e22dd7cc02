using Stage;

namespace Zuzu;

/// <content>What the guide's steps are made of: the Ox, the copies that it lifts over the shade, and their covers.</content>
public sealed partial class LC_Guide_Niu_Manger
{
    private const float OxScale = 0.3f, Left = 1, Right = -1;
    private const double SecondsToScroll = 0.5;

    [Child("ALL")] private SceneObject All_trans = null!;
    [Child("ALL/Panel")] private SceneObject Mask_Panel = null!;
    [Child("ALL/Ning_pool")] private SceneObject Ning_pool = null!;
    [Child("ALL/Niu_sipne")] private SceneObject Niu_sipne_trans = null!;
    [Child("ALL/Niu_sipne/Ox")] private Puppet NiuAni = null!;
    [Child("ALL/Niu_point")] private SceneObject Niu_point = null!;
    [Child("ALL/Mask")] private SceneObject Mask_Raycast = null!;
    [Child("ALL/pointer")] private SceneObject pointer_trans = null!;

    public List<Clip> AllAudioClip = [];

    /// <summary>The templates of the square and of the round cover.</summary>
    public string pass1 = "Niuniu/fang_obj", pass2 = "Niuniu/yuan_obj";

    private List<SceneObject> rowCovers = [];
    private SceneObject? roundCover;

    private delegate void Step(Action then);

    private static LC_CattleTask Entry => LC_CattleTask.Instance;
    private static SceneObject Lock => Entry.btn_cattle.Find("lock")!;

    private SceneObject LastCopy => Ning_pool.Children[^1];

    /// <summary>Covers each row of a copy of the task panel, and its round sign.</summary>
    public void appear_mask_res(SceneObject panel)
    {
        // the first child of the list is the template of its rows
        rowCovers = [.. ListOf(panel).Children.Skip(1).Select(row => Cover(row, pass1))];
        roundCover = Cover(panel.Children[1], pass2);
    }

    /// <summary>Uncovers a row, if there is one.</summary>
    public void delete_mask_re(int index) => rowCovers.ElementAtOrDefault(index)?.Visible = false;

    public void Delete_Obj()
    {
        foreach (var copy in Ning_pool.Children.ToArray())
            copy.RemoveNow();
        (rowCovers, roundCover) = ([], null);
    }

    private static void Play(Action then, params Step[] steps)
    {
        if (steps is [var first, .. var others])
            first(() => Play(then, others));
        else
            then();
    }

    private static Step Do(Action action) => then =>
    {
        action();
        then();
    };

    private static SceneObject ListOf(SceneObject panel) => panel.All<ScrollArea>()[0].Content!;

    private static SceneObject Cover(SceneObject what, string template)
    {
        var stored = Library.Template(template);
        var cover = stored.Copy(what);
        cover.Name = stored.Name;
        return cover;
    }

    private void Clear(Action then) => Do(Delete_Obj)(then);

    private Step Pause(double seconds) => then => this.Later(seconds, then);

    private Step Act(string clip) => Do(() => NiuAni.Play(clip, loop: true));

    private Step Face(float side) => Do(() => Niu_sipne_trans.Scale = new(side * OxScale, OxScale));

    private Step Move(string clip, int point, double seconds) => then => Act(clip)(() =>
        Niu_sipne_trans.MoveTo(Niu_point.Children[point].At, seconds).Ease(Easing.Linear).OwnedBy(this).Then(then));

    private Step Say(int line) => then => this.Say(AllAudioClip[line], then);

    private Step Talk(int line) => then => Play(then, Act("talk"), Say(line));

    private Step Explain(int row) => then => Play(() => Aud_Mag_getIndex(row, then), Do(() => delete_mask_re(row)), Act("talk"));

    private Step Scroll(SceneObject panel, float height) => then =>
        ListOf(panel).MoveYTo(height, SecondsToScroll).Ease(Easing.Linear).OwnedBy(this).Then(then);

    /// <summary>Shows a copy of something over the shade, at its place.</summary>
    private SceneObject Lift(SceneObject what)
    {
        var copy = what.Copy(Ning_pool);
        copy.ScreenAt = what.ScreenAt;
        return copy;
    }

    /// <summary>The copy is only a picture of the panel: it has no shade, voice or key, and does not scroll by itself.</summary>
    private SceneObject LiftTasks()
    {
        var panel = Lift(LC_DailyTasks.Instance.firstChild);
        foreach (var component in panel.Components)
            component.Enabled = false;
        panel.All<ScrollArea>()[0].Enabled = false;
        panel.Visible = true;
        return panel;
    }

    private void Unlock()
    {
        Lift(Entry.btn_cattle).Find<Puppet>("lock/lock")!.Play("idle2");
        Lock.Visible = false;
    }

    private void PointAt(bool festival)
    {
        Mask_Panel.Visible = false;
        NiuAni.Play("idle", loop: true);
        Mask_Raycast.ShowOnly(festival ? 1 : 2);
        var finger = pointer_trans.Children[festival ? 1 : 0];
        (finger.ScreenAt, finger.Visible) = ((festival ? Entry.btn_cattle : Entry.btn_normel).ScreenAt, true);
    }
}
