using System.Numerics;
using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class DragItemTest : ChallengeTest
{
    private const string Place = "Exercise/Plates/2/Place";

    [Fact]
    public void APlaceHoldsOneItemUntilThatIsDraggedOff()
    {
        OpenInLesson("gallery/exercises/Script");
        MyTurn();
        var (first, second) = (Get<DragItem>("Exercise/Cards/2"), Get<DragItem>("Exercise/Cards/3"));
        (first.CanDragOnPutDown, second.ItemId) = (true, 2);
        var refusedBy = new List<SceneObject?>();
        second.OnPutDownFalse.Add(refusedBy.Add);

        Move(first.Object, Find(Place));
        Visit.Hand.Drag(second.Object.ScreenAt, Find(Place).ScreenAt + new Vector2(66, 0));
        Assert.Equal([Find(Place)], refusedBy);
        first.isReturn = false;
        Move(first.Object, Find("Exercise/Start"));
        Move(second.Object, Find(Place));
        Assert.Equal((null, Find(Place)), (first.putDownItem, second.putDownItem?.Object));
    }

    [Theory]
    [InlineData(true, false, 240)]
    [InlineData(false, false, 189)]
    [InlineData(false, true, 0)]
    public void ItJumpsUnderTheFingerOnlyInALesson(bool inLesson, bool closed, float way)
    {
        OpenInLesson("gallery/exercises/Script");
        MyTurn();
        var item = Get<DragItem>("Exercise/Cards/3");
        (Global.isStudying, item.isClose, item.isReturn) = (inLesson, closed, false);
        var start = item.Object.ScreenAt;
        Visit.Hand.Drag(start + new Vector2(40, 0), start + new Vector2(240, 0));
        Assert.Equal(way, item.Object.ScreenAt.X - start.X, 1.0);
    }
}
