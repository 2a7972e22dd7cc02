using System.Numerics;
using Stage;

namespace Tests.Stage.Drawing;

public sealed class TrailTest : StageTest
{
    [Fact]
    public void ATrailFollowsAStrokeRoundItsCornerAndIsGoneWhenTheDotRests()
    {
        var hand = Show("""
            <Picture name="Ground" anchor="stretch"/>
            <Picture name="Dot" size="50,50"><With><Draggable/></With><Line name="Tail"><With><Trail seconds="1"/></With></Line></Picture>
            """);
        var tail = Find("Dot/Tail").Get<Line>()!;

        hand.Stroke([new Vector2(960, 540), new(1260, 540), new(1260, 840)]);
        Assert.Equal(new Vector2(1260, 840), tail[0]);
        Assert.Contains(new Vector2(1260, 540), tail.Points);

        hand.Wait(1.1);
        Assert.Equal(1, tail.Count);
    }
}
