using Stage;

namespace Tests.Zuzu.Exercise;

public sealed class PraiseTest : ExerciseTest
{
    /// <param name="scene">An exercise that does not show in its own way that an answer is right.</param>
    /// <param name="answers">How many it asks for.</param>
    [Theory]
    [InlineData("Turtles_Part3_3", 7)]
    [InlineData("Write69_ToggleSelect2", 3)]
    [InlineData("Bridge_Part5_6", 1)]
    [InlineData("Butterfly_part9_monster1", 2)]
    [InlineData("Bottles_part9_monster2", 6)]
    [InlineData("Bottles_part9_monster3", 4)]
    [InlineData("Necklace_part7_monster_3", 1)]
    [InlineData("Order_Part6_1_old", 5)]
    [InlineData("Level_FillingWithNumbers", 5)]
    public void EachRightAnswerGetsOneTick(string scene, int answers)
    {
        OpenInLesson(scene);
        var ticks = new HashSet<SceneObject>();
        Visit.Hand.AfterFrame += () => ticks.UnionWith(Hud.Object.Children.Where(static each => each.Name == "RightAnswer(Clone)"));
        Solve();
        Assert.Equal(answers, ticks.Count);
    }

    [Fact]
    public void TheMascotStillCheersWhenTheStoryOfAnAnswerHasEnded()
    {
        OpenInLesson("Sticks_Part6_2");
        var cheers = false;
        Visit.Hand.AfterFrame += () => cheers |= Hud.Object.Find<Puppet>("SpeakAnim/zuzuAnim_new")!.Clip == "cheer";
        Solve();
        Assert.True(cheers);
    }
}
