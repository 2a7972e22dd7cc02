using Stage;

namespace Tests.Stage.Objects;

public sealed class Shelfboard : Component
{
    [Child("")] public SceneObject self = null!;
    [Child("Row/Title")] public Label title = null!;
    [Child("Row")] public Label[] labels = null!;
    [Child("Nowhere", Optional = true)] public Label? extra;
}

public sealed class ChildFieldsTest : StageTest
{
    private const string Board = """
        <Shelfboard><Object name="Row" visible="false"><Label name="Title" text="a"/><Object/><Label name="Sub" text="b"/></Object></Shelfboard>
        """;

    [Fact]
    public void FieldsPointToTheirOwnChildrenAlsoInCopies()
    {
        Start(("templates/board.xml", Board));
        var first = Engine.Library.Template("board").Copy().Get<Shelfboard>()!;
        var second = first.Object.Copy().Get<Shelfboard>()!;
        Assert.Same(second.Object, second.self);
        Assert.Same(second.Object.Find("Row/Title")!.Get<Label>(), second.title);
        Assert.Equal(["a", "b"], second.labels.Select(label => label.Text));
        Assert.Null(second.extra);
        Assert.NotSame(first.title, second.title);
    }

    [Fact]
    public void AMissingChildIsReportedByPath()
    {
        Start(("templates/board.xml", Board.Replace("Title", "Titel")));
        Engine.Library.Template("board").Copy();
        Assert.Contains("Label at 'Shelfboard(Clone)/Row/Title'; perhaps 'Titel'", Assert.Single(Errors).Message);
        Errors.Clear();
    }
}
