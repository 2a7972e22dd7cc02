/*
 * Checks through a weak reference that a scene can be collected as garbage after two others have
 * been loaded.
 */
namespace Tests.App;

public sealed class ForgottenSceneTest : AppTest
{
    [Fact]
    public void APartIsHeldByNothingOnceTheNextTwoWereSeen()
    {
        Open("Turtles_Part3_3");
        var first = Shown();
        foreach (var next in new[] { "Beads_Part6_2", "Ducks_Part3_2" })
        {
            Scenes.Load(next);
            Wait(3);
        }
        GC.Collect();
        Assert.False(first.IsAlive);

        // A function of its own keeps the strong reference to the scene out of the test's locals,
        // where it could outlive the collection.
        WeakReference Shown() => new(Scenes.Active);
    }
}
