namespace Zuzu;

/// <summary>Rows of numbers without a story; the last right one ends the part.</summary>
public sealed class Canvas_Part8_5 : Exercise<Canvas_Part8_5>
{
    public InputNumbers? _inputNumbers;

    protected override void OnFirstFrame()
    {
        if (_inputNumbers != null)
            Listen(_inputNumbers.CallBack_CompleteAllInput, Finished);
    }
}
