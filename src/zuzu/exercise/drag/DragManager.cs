using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>
/// Pieces wait in a row and are dragged onto grids. Each has a place of its own there; or they have lengths, which must add up.
/// </summary>
public sealed class DragManager : Component
{
    /// <summary>The length that fills a cell, and the most pieces that it takes.</summary>
    public int gridItemNumber;
    public int gridItemChildCount;

    /// <summary>One grid is seen at a time.</summary>
    public bool isOneByOne;

    /// <summary>A piece takes the first free cell of its grid.</summary>
    public bool isGridItemSequence;

    /// <summary>Tells of each grid that is full.</summary>
    public bool isCompleteOneGrid;

    /// <summary>Lengths add up in the first cell of a grid.</summary>
    public bool isLayout;

    /// <summary>Holds the pictures of the pieces by name; none for those of the library.</summary>
    public SceneObject? _ImageDragSprites;

    /// <summary>The pieces, in the order of the waiting places.</summary>
    public List<DragSpriteInfo> list_nowSceneDragSprites = [];

    /// <summary>All is where it belongs.</summary>
    public readonly Signal CallBack_DragComplete = new();

    /// <summary>A grid is full.</summary>
    public readonly Signal<int> CallBack_DragOneGrid = new();

    [Child("Image_Grid")] private SceneObject image_Grid = null!;
    [Child("Image_Wait")] private SceneObject image_Wait = null!;

    private readonly HashSet<int> fullGrids = [];
    private int sliding;
    private bool isComplete;

    public IReadOnlyList<SceneObject> Grids => image_Grid.Children;

    private List<GridItem> listGridItems { get; } = [];

    /// <summary>The finger carries a waiting piece to where it belongs and back.</summary>
    public void PlayerGuide(bool isFirstGuide)
    {
        if (image_Wait.All<DragTemplate>().Find(static piece => piece.Goal != null) is { Goal: { } goal } piece)
            UIMenuControl.Instance.PlayerGuideMoveWithParent(piece.Object, goal, isFirstGuide, 2, isHideMask: true);
    }

    /// <summary>Something has come to its place: perhaps its grid is full now, or the whole board. Each is told once.</summary>
    public void CheckSuccessLevel(int gridId)
    {
        var isFull = isCompleteOneGrid && CellsOf(Grids[gridId]).All(static cell => cell.Get<GridItem>()!.IsRight);
        if (isFull && fullGrids.Add(gridId))
        {
            U.Log($"完成当前Grid ****{Grids[gridId].Name}ID:{gridId}");
            CallBack_DragOneGrid.Raise(gridId);
        }
        if (isComplete || sliding > 0 || !listGridItems.TrueForAll(static cell => cell.IsRight))
            return;
        isComplete = true;
        U.Log(isCompleteOneGrid ? "完成所有 Grid" : "完成拖动关卡");
        CallBack_DragComplete.Raise();
    }

    /// <summary>Goes on from a grid to the next one.</summary>
    public void ShowNextTransform(int index)
    {
        if (!isOneByOne)
            return;
        GetGridCanvasGroup(index).FadeTo(0, 0.5).Then(() =>
        {
            Grids[index].Visible = false;
            if (index + 1 == Grids.Count)
                return;
            Grids[index + 1].Visible = true;
            GetGridCanvasGroup(index + 1).FadeTo(1, 0.5);
        });
    }

    /// <summary>A piece slides into its cell; the board is not complete before it is there.</summary>
    internal void Await(Motion landing, int gridId)
    {
        sliding++;
        landing.Then(() =>
        {
            sliding--;
            CheckSuccessLevel(gridId);
        });
    }

    internal Vector2 SizeOf(DragSpriteInfo piece) => Grids[piece.Grid_id].Children[piece.index_ofGridId].Extent;

    protected override void OnCreated()
    {
        foreach (var grid in Grids)
        {
            grid.Visible = !isOneByOne || grid.SiblingIndex == 0;
            foreach (var cell in CellsOf(grid))
            {
                listGridItems.Add(cell.Need<GridItem>());
                listGridItems[^1].InitInfo(grid.SiblingIndex, cell.SiblingIndex, this);
            }
        }
        foreach (var (row, place) in list_nowSceneDragSprites.Zip(image_Wait.Children))
            LoadDragSprite(row, place);
    }

    /// <summary>Makes a piece; what stands in its waiting place travels with it.</summary>
    private void LoadDragSprite(DragSpriteInfo row, SceneObject place)
    {
        var belongings = place.Children.ToArray();
        var piece = Library.Template("Drag_Image").Copy(place);
        piece.Size = place.Extent;
        foreach (var each in belongings)
            each.PutUnder(piece);
        piece.Get<DragTemplate>()!.InitInfo(row, this, PictureOf(row.sprite_name));
    }

    private Art? PictureOf(string name) => name == "" ? null
        : _ImageDragSprites != null ? _ImageDragSprites.Find<Picture>(name)?.Art
        : Library.Art(name);

    private IEnumerable<SceneObject> CellsOf(SceneObject grid) => isLayout ? grid.Children.Take(1) : grid.Children;

    private Group GetGridCanvasGroup(int index)
    {
        var group = Grids[index].Need<Group>();
        group.Opacity = index == 0 ? 1 : 0;
        return group;
    }
}
