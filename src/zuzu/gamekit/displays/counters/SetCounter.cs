/*
 * Resets a counter or sets it to fixed amounts, but only on a run with isStart true, so later runs
 * keep what play has changed.
 */
namespace Zuzu;

/// <summary>Gives a counter its amount when the scene begins.</summary>
public class SetCounter : GameItemContextBaseSelectableTypeRunnableCounter
{
    public bool UseDefaultAmount = true;
    public int IntAmount;
    public float FloatAmount;

    public override void RunMethod(bool isStart = true)
    {
        if (!isStart)
            return;
        if (UseDefaultAmount)
            CounterReference?.Reset();
        else
            CounterReference?.Set(IntAmount, FloatAmount);
    }
}
