using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>All photos of the race, with a tab for each stage.</summary>
public sealed class DivaZavBigPics : SingleFrameworkWithTemplate<DivaZavBigPics>
{
    private static readonly Vector2 ShiftOnWideScreen = new(50, 0);

    [Child("RawImageItem")] private SceneObject RawImageItem = null!;
    [Child("Scroll View/Viewport/Content")] private SceneObject Tra = null!;
    [Child("NoPic")] private SceneObject NoPic = null!;
    [Child("Group")] private Toggle[] tabs = null!;

    private Dictionary<string, List<JsonData>> allpic = [];

    public override void Init()
    {
        foreach (var (index, tab) in tabs.Index())
            tab.Changed.Add(isOn =>
            {
                if (isOn)
                    OnBtnClick($"{index + RaceMoments.FirstStage}");
            });
        if (Global.isFullScene)
            Find("Group")!.At += ShiftOnWideScreen;
    }

    /// <param name="stage">"2" to "7".</param>
    public void InitUI(JsonData jd, string stage)
    {
        allpic = RaceMoments.Read(jd);
        var tab = Object.Find<Toggle>("Group/Toggle" + stage)!;
        if (tab.IsOn)
            OnBtnClick(stage);
        tab.IsOn = true;
    }

    public void OnBtnClick(string stage)
    {
        ToolKit.DestroyImmediateAllChild(Tra);
        Tra.At = Vector2.Zero;
        NoPic.Visible = !allpic.TryGetValue(stage, out var photos);
        NoPic.Find<Label>("RawImageItem_d/Text")!.Text = $"还没有{RaceMoments.NameOf(stage)}精彩瞬间，敬请期待哦";
        photos?.ForEach(photo => RaceMoments.MakeCard(RawImageItem, Tra, "RawImage", photo));
    }

    public void Close() => Object.Remove();
}
