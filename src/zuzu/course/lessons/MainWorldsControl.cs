using Stage;

namespace Zuzu;

/// <summary>Moves the buttons of all lessons into the list of the chapter page that stands beside it.</summary>
public sealed class MainWorldsControl : SingleFramework<MainWorldsControl>
{
    private const string Lessons = "WorldsPager/WorldsPage/MapBtnGroup/ScrollViewGroup/ScrollViewWorlds/Viewport/Content";
    private const string Guides =
        "KnowledgeGuidePager/KnowledgeGuidePage/KnowledgePanel/ScrollViewPanel/ScrollViewWorlds/Viewport/Content";
    private const float FirstScale = 1.7f;

    /// <summary>Heard when a closed lesson is tapped.</summary>
    public Clip? ciip;

    [Child("Trans_CreatWorlds")] private SceneObject _Trans_CreateWorldsContent = null!;

    private SceneObject? _Trans_ScrollViewContentParent;
    private Motion? hush;

    /// <summary>The list of the knowledge guide beside it, for whoever fills that; null in a scene without one.</summary>
    public SceneObject? _Trans_GuideItemParent { get; private set; }

    /// <summary>Finds the two lists that stand beside it.</summary>
    public override void Init() =>
        (_Trans_ScrollViewContentParent, _Trans_GuideItemParent) = (Object.Parent!.Find(Lessons), Object.Parent.Find(Guides));

    public void LoadCustomWorld()
    {
        var lessons = _Trans_CreateWorldsContent.Children.Select(static child => child.Get<WorldButton>()!).ToList();
        foreach (var (place, lesson) in lessons.Index())
        {
            (lesson.ContextMode, lesson.Number) = (GameItemContext.ContextModeType.ByNumber, place);
            lesson.Object.Find<Label>("NumberName")!.Text = $"第{lesson.GameItem!.number}集";
            lesson.Object.PutUnder(_Trans_ScrollViewContentParent);
            if (!lesson.GameItem.IsUnlocked)
                lesson.Get<Button>()!.Clicked.Add(() => SayClosed(lesson.Object.Above<SoundSource>()!));
            lesson.Object.LocalAt = default;
            lesson.Object.Scale = new(place == 0 ? FirstScale : 1);
        }
    }

    /// <summary>In the same frame the buttons write their own texts first.</summary>
    protected override void OnFirstFrame() => Engine.Motions.Call(0, LoadCustomWorld);

    private void SayClosed(SoundSource source)
    {
        source.Clip = ciip;
        source.Play();
        hush?.Kill();
        hush = this.Later(ciip?.Length ?? 0, () => source.Clip = null);
    }
}
