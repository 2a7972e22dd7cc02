using Zuzu;

namespace Tests.App;

public sealed class RecorderTest : AppTest
{
    private const int Second = MicphoneTool.FREQUENCY;

    private readonly StandInMicrophone microphone = new();

    public RecorderTest() => Settings = settings => settings with { Microphone = microphone };

    private static MicphoneTool Recorder => MicphoneTool.Instance;

    [Fact]
    public void ATakeIsTrimmedSavedAndPlayed()
    {
        Open("gallery/Recorder");
        Tap("Try/Record");
        microphone.Say(0, 0, 1, -1, 0, 0.5f);
        microphone.Hum(3 * Second);
        microphone.Say(0, 0, 0);
        Tap("Try/Stop/Button");
        Assert.Equal(("保存成功", false), (Read("Try/Panel/State"), microphone.IsOpen));

        var file = File.ReadAllBytes(Assert.Single(Directory.GetFiles(SafePath.InData("RecordAudio"), "*-270302-0200*.wav")));
        const int Bytes = 2 * (4 + 3 * Second);
        Assert.Equal((44 + Bytes, 36 + Bytes, Second, Bytes), (file.Length, Number(4), Number(24), Number(40)));
        Assert.Equal([32767, -32767, 0, 16383],
            Enumerable.Range(0, 4).Select(at => (int)BitConverter.ToInt16(file, 44 + 2 * at)));
        Assert.Equal(file, Recorder.GetAudioStream().ToArray());
        Assert.True(Recorder.SaveWav("", Recorder.completeAudioClip, SafePath.InData("older.wav")));
        Assert.Equal(file, File.ReadAllBytes(SafePath.InData("older.wav")));
        Assert.False(Recorder.SaveWav("", Recorder.completeAudioClip, SafePath.InData("no/folder.wav")));

        Tap("Try/Play");
        Assert.True(Recorder.m_audioSource.IsPlaying);

        int Number(int at) => BitConverter.ToInt32(file, at);
    }

    [Fact]
    public void AShortTakeClosesTheMicrophoneAndLeavesTheOneBefore()
    {
        Open("gallery/Recorder");
        Take(2 * Second);
        var kept = Recorder.completeAudioClip;
        Assert.NotNull(kept);
        Take(2 * Second - 1);
        Assert.Equal(("录音失败", false, 1), (Recorder.ShowRecordingState, microphone.IsOpen, Recorder.soundID));
        Assert.Same(kept, Recorder.completeAudioClip);
    }

    [Fact]
    public void ATakeThatIsLeftRunningEndsOnceAndIsKept()
    {
        Open("gallery/Recorder");
        Recorder.StartRecording();
        microphone.Hum(501 * Second);
        Wait(1);
        Assert.False(microphone.IsOpen);
        Visit.App.Engine.Clock.Scale = 100;
        Wait(12);
        Assert.Equal((true, 1, 500), (Recorder.isSaveSoundSuccess, Recorder.soundID, Recorder.completeAudioClip!.Length));
    }

    [Fact]
    public void SilenceGivesNoFile()
    {
        Open("gallery/Recorder");
        Recorder.StartRecording();
        microphone.Say(new float[3 * Second]);
        Recorder.EndRecording();
        Recorder.OnSaveWav(out var path);
        Assert.Equal("", path);
        Assert.Equal(new byte[44], Recorder.GetAudioStream().ToArray());
    }

    [Fact]
    public void WithoutAMicrophoneNothingIsMadeUp()
    {
        Settings = static settings => settings;
        Open("gallery/Recorder");
        Tap("Try/Record");
        Assert.Equal("录音失败", Read("Try/Panel/State"));
        Wait(3);
        Recorder.EndRecording();
        Assert.False(Recorder.isSaveSoundSuccess);
    }

    private void Take(int samples)
    {
        Tap("Try/Record");
        microphone.Hum(samples);
        Tap("Try/Stop/Button");
    }
}
