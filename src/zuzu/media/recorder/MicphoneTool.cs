using System.Runtime.InteropServices;
using Stage;

namespace Zuzu;

/// <summary>Records one take at a time, cuts its silent ends off, plays it and saves it. It listens only during a take.</summary>
public sealed partial class MicphoneTool : SingleFramework<MicphoneTool>
{
    /// <summary>Samples a second.</summary>
    public const int FREQUENCY = 11025;

    /// <summary>Seconds after which a take ends by itself.</summary>
    public const int TIME_FOR_TEMP_RECORD = 500;

    /// <summary>A sample that is no louder is silence.</summary>
    public const float MIN_SECONDS = 0;

    private const int ShortestTake = 2 * FREQUENCY;
    private const double ShortestPlayed = 5;

    /// <summary>What <see cref="PlayAudioClip"/> plays.</summary>
    public Clip? m_audioClip;

    /// <summary>Room for the running take, and how much of it is filled.</summary>
    private float[]? myAudioClip;
    private int position;
    private bool isListening;

    public MicphoneTool() => isSetDontDestoryOnLoad = true;

    public SoundSource m_audioSource => Object.Need<SoundSource>();

    /// <summary>The last take that was kept; none when nothing was heard in it.</summary>
    public Clip? completeAudioClip { get; private set; }

    public bool isCommandToRecord { get; private set; }
    public bool isStartRecord { get; private set; }

    /// <summary>Seconds that the running take has lasted.</summary>
    public double timer { get; private set; }

    /// <summary>The last take was long enough to be kept.</summary>
    public bool isSaveSoundSuccess { get; private set; }
    public bool IsOneMinute => isSaveSoundSuccess;

    /// <summary>For the page to show.</summary>
    public string ShowRecordingState { get; private set; } = "";

    /// <summary>How many takes were kept in this run.</summary>
    public int soundID { get; private set; }

    private static IMicrophone? Microphone => ZuzuApp.Settings.Microphone;

    /// <summary>A clip without what is no louder than <paramref name="minSecond"/> at its ends; none when that is all.</summary>
    public static Clip? GetTransformAudioClip(Clip srcAudioClip, float minSecond) =>
        Trim(srcAudioClip.ReadSamples(), minSecond, srcAudioClip.Channels, srcAudioClip.Rate);

    /// <summary>The same for samples. Clips here are neither placed in a room nor streamed, whatever the switches say.</summary>
    public static Clip? GetTransformAudioClip(
        List<float> samples, float min, int channels, int hz, bool _3D = false, bool stream = false) =>
        Trim(CollectionsMarshal.AsSpan(samples), min, channels, hz);

    /// <summary>Without a microphone no take begins, and <see cref="ShowRecordingState"/> says so.</summary>
    public void StartRecording()
    {
        RecordStart();
        (isStartRecord, timer) = (isListening, 0);
        ShowRecordingState = isListening ? "开始录制！" : "录音失败";
    }

    /// <summary>Begins to listen. A take that is still running is lost, and so is the one before it.</summary>
    public void RecordStart()
    {
        if (myAudioClip != null)
            completeAudioClip = null;
        Discard();
        isCommandToRecord = true;
        isListening = Microphone?.Open(FREQUENCY) == true;
        if (isListening)
            myAudioClip = new float[TIME_FOR_TEMP_RECORD * FREQUENCY];
    }

    /// <summary>Keeps a take of two seconds or more; after a shorter one, the one before stays.</summary>
    public void EndRecording()
    {
        (isStartRecord, timer) = (false, 0);
        Listen();
        if (myAudioClip == null)
            U.Log("error : 录音时间太短");
        isSaveSoundSuccess = position >= ShortestTake;
        ShowRecordingState = isSaveSoundSuccess ? "保存成功" : "录音失败";
        if (isSaveSoundSuccess)
        {
            soundID++;
            RecordStop();
        }
        else
            Discard();
    }

    /// <summary>Stops listening, and keeps what was heard, however short.</summary>
    public void RecordStop()
    {
        Listen();
        if (myAudioClip != null)
            completeAudioClip = Trim(myAudioClip.AsSpan(0, position), MIN_SECONDS, 1, FREQUENCY);
        Discard();
    }

    /// <summary>Plays the last take, if there is one.</summary>
    public void Playrecord(SoundSource aue)
    {
        if (completeAudioClip == null)
            return;
        aue.Clip = completeAudioClip;
        aue.Play();
    }

    /// <summary>Plays <see cref="m_audioClip"/> if it is longer than five seconds; the last take takes its place.</summary>
    public void PlayAudioClip()
    {
        if (m_audioClip is not { Length: > ShortestPlayed } clip)
            return;
        U.Log($"Channel :{clip.Channels} ;Samle :{clip.Frames} ;frequency :{clip.Rate} ;length :{clip.Length}");
        m_audioSource.Clip = clip;
        m_audioSource.Play();
        Playrecord(m_audioSource);
    }

    protected override void OnFrame()
    {
        Listen();
        if (isStartRecord && (timer += Clock.Step) >= TIME_FOR_TEMP_RECORD)
            EndRecording();
    }

    protected override void OnRemoved() => Discard();

    private static Clip? Trim(ReadOnlySpan<float> samples, float min, int channels, int hz)
    {
        var (first, last) = (0, samples.Length - 1);
        while (first <= last && Math.Abs(samples[first]) <= min)
            first++;
        if (first > last)
            return null;
        while (Math.Abs(samples[last]) <= min)
            last--;
        // of a single sound only the silence before it goes
        var end = last == first ? samples.Length : last + 1;
        return Clip.FromSamples("TempClip", samples[first..end], channels, hz);
    }

    /// <summary>Takes over what was heard. When the take is full or the microphone has gone, it stays, and nothing more is heard.</summary>
    private void Listen()
    {
        if (!isListening)
            return;
        var heard = Microphone!.Read(myAudioClip.AsSpan(position));
        position += heard ?? 0;
        isStartRecord &= heard != null;
        if (heard == null || position == myAudioClip!.Length)
            StopListening();
    }

    private void StopListening()
    {
        if (isListening)
            Microphone!.Close();
        isListening = false;
    }

    private void Discard()
    {
        StopListening();
        (myAudioClip, position, isCommandToRecord) = (null, 0, false);
    }
}
