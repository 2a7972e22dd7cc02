using Stage;

namespace Zuzu;

/// <summary>Reads a picture book aloud and turns its pages in time; then the story goes on.</summary>
public sealed class FlipBookTime : Component
{
    [Child("")] private SoundSource _audioBook = null!;
    [Child("")] private PictureBook _autoFlip = null!;

    private bool waits;

    /// <summary>The story, and a second timeline that goes on with it.</summary>
    public Timeline? timeLine, FtimeLine;

    /// <summary>Hidden when the book has been read.</summary>
    public SceneObject? hideObj;

    /// <summary>The seconds at which a page is turned, ascending.</summary>
    public List<float> list_FlipTime = [];

    public double timer { get; private set; }
    public int timeIndex { get; private set; }
    public bool _isComplete { get; private set; }

    public void AudioPlayComplete()
    {
        _isComplete = true;
        TimeLineCtrl();
    }

    public void TimeLineCtrl()
    {
        hideObj?.Visible = false;
        if (timeLine == null)
            return;
        timeLine.Play();
        FtimeLine?.Play();
    }

    protected override void OnShown() => _audioBook.Play();

    protected override void OnFrame()
    {
        if (WaitsWithTheStory())
            return;
        if (!_audioBook.IsPlaying && !_isComplete)
        {
            AudioPlayComplete();
            return;
        }
        timer += Clock.Step;
        if (timeIndex >= list_FlipTime.Count || timer < list_FlipTime[timeIndex])
            return;
        timeIndex++;
        _autoFlip.TurnPage();
    }

    /// <summary>Under a page that holds the story, nobody reads on.</summary>
    private bool WaitsWithTheStory()
    {
        var held = timeLine is { Held: true };
        if (held && !waits)
            _audioBook.Pause();
        else if (waits && !held)
            _audioBook.Resume();
        return waits = held;
    }
}
