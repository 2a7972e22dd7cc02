using Stage;

namespace Zuzu;

/// <summary>Stops the story for a plain tap, or for a box that a child who knows the lesson is spared.</summary>
public sealed class TimeLinePauseClick : PausingClip
{
    public SceneObject? box;

    /// <summary>A note for the author.</summary>
    public SceneObject? movie;

    /// <summary>Shown at the stop, at this place; a tap on it goes on.</summary>
    public Button? click;
    public float clickx, clicky;

    /// <summary>Silent while the story waits.</summary>
    public SoundSource? audio;

    public void onButtonClick()
    {
        if (nextScene)
        {
            WayOn.ToNextPart();
            return;
        }
        audio?.Play();
        click?.Object.Visible = false;
        Story?.Play();
    }

    protected override void Arrive()
    {
        audio?.Pause();
        if (nextScene && click == null && box == null)
            WayOn.ToNextPart();
        if (nextWorld)
            WayOn.CompleteAndGoHome();
        Offer(click, clickx, clicky, onButtonClick);
        if (box == null)
            return;
        if (ToolKit.isWorldFirstPlay)
            box.Visible = true;
        else
            PlayOn();
    }

    private void PlayOn()
    {
        audio?.Resume();
        Story?.Play();
    }
}
