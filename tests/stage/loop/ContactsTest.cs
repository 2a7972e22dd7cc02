using Stage;

namespace Tests.Stage;

public class ContactsTest : StageTest
{
    private readonly List<string> heard = [];

    [Theory]
    [InlineData("""at="99,99" size="100,100" """, false, true)]
    [InlineData("""at="101,0" size="100,100" """, false, false)]
    [InlineData("""at="115,0" size="100,100" turn="45" """, false, true)]
    [InlineData("""at="95,95" size="100,100" turn="45" """, false, false)]
    [InlineData("""at="90,90" size="100,100" oval="true" """, false, false)]
    [InlineData("""at="70,70" size="100,100" oval="true" """, true, true)]
    [InlineData("""at="72,72" size="100,100" oval="true" """, true, false)]
    [InlineData("""at="140,0" size="100,100" pivot="right" """, false, true)]
    [InlineData("""size="100,100" scale="0" """, false, false)]
    public void Zones_touch_by_their_shape(string other, bool oval, bool touches)
    {
        Listen($"""<Zone name="A" size="100,100" oval="{oval}"/><Zone name="B" {other}/>""");
        Frames(3);
        Assert.Equal(touches, heard.Contains("enter B"));
    }

    [Fact]
    public void A_contact_begins_lasts_and_ends_also_by_hiding()
    {
        Listen("""<Zone name="A" size="100,100"/><World><Zone name="B" at="3,0" size="1,1"/></World>""");
        foreach (var change in new Action<SceneObject>[]
            { b => b.At = new(0.5f, 0), b => b.At = new(2, 0), b => b.At = default, b => b.Visible = false })
        {
            change(Find("World/B"));
            Frames(4);
        }
        Assert.Equal(["enter B", "stay B", "exit B", "enter B", "stay B", "exit B"], heard.Where((each, i) => i == 0 || each != heard[i - 1]));
        Assert.Equal(2, heard.Count(each => each == "enter B"));
    }

    private void Listen(string objects)
    {
        Show(objects);
        var zone = Find("A").Get<Zone>()!;
        zone.Entered.Add(other => heard.Add($"enter {other.Name}"));
        zone.Stayed.Add(other => heard.Add($"stay {other.Name}"));
        zone.Exited.Add(other => heard.Add($"exit {other.Name}"));
    }
}
