using Stage;

namespace Zuzu;

/// <summary>Stops the story and ends the part as won, with its settlement.</summary>
public sealed class TimeLineGameOver : StoryClip
{
    private const double EnergySeconds = 2;

    /// <summary>Shown at the end of the part.</summary>
    public SceneObject? EnergyObj;

    public bool isbegin;

    protected override void OnEnter()
    {
        if (isbegin)
            return;
        Story?.Pause();
        isbegin = true;
        if (LevelManager.Instance is not { Active: true, Level: { } part } run)
            return;
        if (part.StarsWon < run.StartStarsWon)
            Engine.Current.Motions.Call(EnergySeconds, PlayOn);
        EnergyObj?.Visible = true;
        run.GameOver(isWon: true, 0);
    }

    protected override void OnEnd() => isbegin = false;

    private void PlayOn()
    {
        Story?.Play();
        EnergyObj?.Visible = false;
    }
}
