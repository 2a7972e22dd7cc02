using SkiaSharp;

namespace Stage;

/// <summary>Plays a film in the object's rectangle, on real time. The last picture stays.</summary>
public sealed class VideoPlayer : LivePicture
{
    private Showing? showing;

    /// <summary>Raised when the film is over; at once when it cannot be played.</summary>
    public readonly Signal Ended = new();

    /// <summary>Its path below "films/", without the ending. Setting it ends what plays.</summary>
    [Stored]
    public string Film
    {
        get;
        set
        {
            Stop();
            field = value;
        }
    } = "";

    [Stored]
    public bool PlayOnShow { get; set; }

    public bool IsPlaying => showing != null;

    /// <summary>Seconds into the film.</summary>
    public double Time => showing?.Began is { } began ? Clock.RealTime - began : 0;

    /// <summary>Plays from the start.</summary>
    public void Play()
    {
        Stop();
        var (mine, library, name) = (showing = new(), Library, $"films/{Film}.webm");
        // owned by nobody: the reader has to be let go of also when the player is gone by then
        Engine.RunAs(null, Engine, engine => engine.Background(
            async () => library.Read(name) is { } file ? await FilmReader.Open(name, file) : null,
            reader => Begin(mine, reader)));
    }

    public void Stop()
    {
        showing?.Voice?.Stop();
        showing?.Reader?.Dispose();
        showing = null;
    }

    protected internal override void OnShown()
    {
        if (PlayOnShow)
            Play();
    }

    protected internal override void OnHidden() => Stop();

    protected internal override void OnFrame()
    {
        var due = (int)(Time * FilmReader.Rate);
        if (showing is { Reader: not null, IsReading: false } && due > showing.Picture)
            Fetch(showing, due);
    }

    private void Begin(Showing mine, FilmReader? reader)
    {
        if (showing != mine)
            reader?.Dispose();
        else if ((mine.Reader = reader) == null)
            End();
    }

    private void Fetch(Showing mine, int number)
    {
        (mine.IsReading, mine.Picture) = (true, number);
        Engine.Background(() => Task.FromResult(mine.Reader!.Read(number)), picture => Take(mine, picture), this);
    }

    private void Take(Showing mine, SKImage? picture)
    {
        mine.IsReading = false;
        if (showing != mine)
            picture?.Dispose();
        else if (picture == null)
            End();
        else
        {
            Present(picture);
            mine.Began ??= StartSound(mine);
        }
    }

    /// <summary>Sound and time begin with the first picture.</summary>
    private static double StartSound(Showing mine)
    {
        if (mine.Reader!.Sound is { } sound)
            Engine.Mixer?.Add(mine.Voice = new Voice(sound, static () => Clock.RealTime));
        return Clock.RealTime;
    }

    private void End()
    {
        if (showing!.Began == null)
            Log.Warning($"the film '{Film}' cannot be played");
        Stop();
        Ended.Raise();
    }

    /// <summary>One run through the film.</summary>
    private sealed class Showing
    {
        public FilmReader? Reader;
        public Voice? Voice;
        public double? Began;
        public int Picture = -1;
        public bool IsReading;
    }
}
