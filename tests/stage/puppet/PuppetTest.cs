using Stage;

namespace Tests.Stage.Figures;

public sealed class PuppetTest : StageTest
{
    private readonly Puppet puppet;

    public PuppetTest()
    {
        Start(("puppets/frog.xml", """
            <Puppet size="10,10" origin="5,5">
              <Joint name="hip" at="5,5"/>
              <Clip name="hop" length="0.5"><Turn joint="hip" keys="0:90"/><Event at="0.5" name="landed"/></Clip><Clip name="walk" length="0.5"/><Clip name="rest" length="0.5"/>
            </Puppet>
            """));
        puppet = Engine.Scenes.Make("frog").Add<Puppet>(puppet => puppet.Figure = "frog");
        puppet.Play("hop");
    }

    [Fact]
    public void WhatIsStartedAtTheEndOfAClipPlaysToItsOwnEnd()
    {
        puppet.Ended.Add(clip =>
        {
            if (clip == "hop")
                puppet.Play("walk", loop: true).Queue("rest", loop: true);
        });
        Frames(35);
        Assert.Equal("walk", puppet.Clip);
        Frames(35);
        Assert.Equal("rest", puppet.Clip);
    }

    [Fact]
    public void OnlyWhatIsSeenGrowsIntoTheNextClip()
    {
        Frames(1);
        Assert.Equal(90, puppet.Joint("hip").Turn, 0.01);
        puppet.Play("walk");
        Frames(1);
        Assert.InRange(puppet.Joint("hip").Turn, 45, 89);
    }

    [Fact]
    public void AFigureCanBeStoppedByWhatItDoes()
    {
        var ends = 0;
        puppet.Ended.Add(_ => ends++);
        puppet.Happened.Add(_ => puppet.Stop());
        Frames(40);
        Assert.Equal(0, ends);
    }
}
