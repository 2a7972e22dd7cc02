using Stage;

namespace Tests.Stage.Widgets;

public sealed class RowGroupsTest
{
    [Fact]
    public void ACollapsedGroupKeepsOnlyItsHeading()
    {
        var groups = new RowGroups([2, 3, 1]);
        groups.Toggle(1);
        Assert.Equal((6, 4), (groups.Count, groups.StartOf(2)));
        Assert.Equal([(1, RowGroups.Heading), (2, RowGroups.Heading), (2, 0), null], Enumerable.Range(3, 4).Select(groups.Find));
        groups.Toggle(1);
        Assert.Equal((9, (1, 0)), (groups.Count, groups.Find(4)!.Value));
    }
}
