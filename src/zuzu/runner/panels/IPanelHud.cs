namespace Zuzu;

/// <summary>What a picture puzzle needs of the keys and sounds of its game. It finds them in the scene.</summary>
public interface IPanelHud
{
    /// <summary>While the mask is up, the keys take no presses.</summary>
    void SetMaskImageState(bool state);

    /// <summary>1 is the sound of a wrong answer, 2 that of a right one.</summary>
    void PlayEffectClip(int index);
}

/// <summary>A clock of the quiz that stands still while a wrong answer shakes.</summary>
public interface IPanelClock
{
    void PauseTime(bool isPause);
}
