using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class RepairTest : ExerciseTest
{
    [Fact]
    public void AScriptChangesWhatCountsAsRight()
    {
        Open("Turtles_Part3_3");
        LuaManager.Instance.setLua("patch('PartnersPanel', 'get_IsRight', function(self) return true end)");
        foreach (var row in new[] { "23", "2", "35" })
            Answer(row);
        WaitFor("Canvas_Part3_3/LastNumTaskPanel");
        foreach (var any in "9898")
            Answer($"{any}");
        WaitFor(() => Lamps == 4);
    }
}
