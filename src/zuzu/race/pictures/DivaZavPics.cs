using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A row of the race's photos that slides on by itself. A tap opens all of them.</summary>
public sealed class DivaZavPics : Component
{
    private const double SecondsToSlide = 0.5, SecondsToSettle = 0.6;
    private const float CardHeight = 20;

    private static readonly Vector2 SizeOfNote = new(450, 110);

    [Child("Mask/RawImageItem")] private SceneObject RawImageItem = null!;
    [Child("pointItem")] private SceneObject pointItem = null!;
    [Child("Mask/Tra")] private SceneObject Tra = null!;
    [Child("PointGroup")] private SceneObject PointGroup = null!;
    [Child("Mask/RawImageItem_d/Text")] private Label nopictext = null!;
    [Child("Mask/Image_Def")] private SceneObject backing = null!;
    [Child("Text_t")] private Label text_t = null!;
    [Child("Button")] private Button button = null!;

    /// <summary>The seconds for which a card stays.</summary>
    public int Timer = 3;

    /// <summary>A marker for each stage, named "Image_Point" and its number.</summary>
    public List<SceneObject> allPoint = [];

    private readonly List<Toggle> allPointItem = [];
    private readonly List<SceneObject> allTexItem = [];
    private JsonData? sjd;
    private string sstage = "";
    private Motion? Do1, Do2;
    private int index_point;

    private float offsetw => RawImageItem.Size.X;

    /// <param name="stage">"2" to "7".</param>
    public void InitUI(JsonData jd, string stage)
    {
        (sjd, sstage) = (jd, stage);
        nopictext.Text = $"还没有{RaceMoments.NameOf(stage)}精彩瞬间，\n敬请期待哦";
        text_t.Text = $"{RaceMoments.NameOf(stage)}精彩瞬间";
        allPoint.ForEach(marker => marker.Visible = marker.Name == "Image_Point" + stage);
        Clear();
        var photos = RaceMoments.Read(jd).GetValueOrDefault(stage) ?? [];
        backing.Visible = photos.Count > 0;
        nopictext.Object.Size = photos.Count > 0 ? Vector2.Zero : SizeOfNote;
        if (photos.Count == 0)
            RawImageItem.Copy(Tra);
        photos.ForEach(AddCard);
        MarkDot();
        if (photos.Count > 1)
            WaitToSlide();
    }

    public void OnBtnClick()
    {
        if (sjd == null)
            return;
        DivaZavBigPics.simpleShow(LC_GameHall.Inst?.Object.Parent);
        DivaZavBigPics.Instance.InitUI(sjd, sstage);
    }

    protected override void OnCreated()
    {
        button.Clicked.Add(OnBtnClick);
        nopictext.Object.Size = SizeOfNote;
    }

    protected override void OnShown()
    {
        if (sjd != null)
            InitUI(sjd, sstage);
    }

    private void Clear()
    {
        Do1?.Kill();
        Do2?.Kill();
        ToolKit.DestroyImmediateAllChild(Tra);
        ToolKit.DestroyImmediateAllChild(PointGroup);
        allTexItem.Clear();
        allPointItem.Clear();
        (Tra.At, index_point) = (Vector2.Zero, 0);
    }

    private void AddCard(JsonData photo)
    {
        var card = RaceMoments.MakeCard(RawImageItem, Tra, "Image_Mask/RawImage", photo);
        card.At = new(allTexItem.Count * offsetw, CardHeight);
        allTexItem.Add(card);
        var dot = pointItem.Copy(PointGroup);
        dot.Visible = true;
        allPointItem.Add(dot.Get<Toggle>()!);
    }

    private void MarkDot()
    {
        foreach (var (index, dot) in allPointItem.Index())
            dot.IsOn = index == index_point;
    }

    private void WaitToSlide() => Do1 = Engine.Motions.Call(Timer, () =>
    {
        allTexItem.ForEach(card => card.MoveXTo(card.At.X - offsetw, SecondsToSlide).OnRealTime().OwnedBy(this));
        Do2 = this.Later(SecondsToSettle, SendFrontToEnd);
    }).OwnedBy(this);

    private void SendFrontToEnd()
    {
        allTexItem[index_point].At = new(offsetw * (allTexItem.Count - 1), CardHeight);
        index_point = (index_point + 1) % allTexItem.Count;
        MarkDot();
        WaitToSlide();
    }
}
