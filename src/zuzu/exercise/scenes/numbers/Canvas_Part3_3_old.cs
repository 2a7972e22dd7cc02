using Stage;

namespace Zuzu;

/// <summary>Rows of numbers and nothing else: no story, no lamps, no records of tasks.</summary>
public sealed class Canvas_Part3_3_old : Component
{
    [Child("NumPanel")] private InputNumbers numbers = null!;

    protected override void OnFirstFrame() => numbers.CallBack_CompleteAllInput.Add(Ending.Won);
}
