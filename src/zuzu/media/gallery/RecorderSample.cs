using Stage;

namespace Zuzu;

/// <summary>Lets the gallery record a take, save it and hear it.</summary>
public sealed class RecorderSample : Component
{
    [Child("Panel/State")] private Label state = null!;
    [Child("Panel/File")] private Label file = null!;
    [Child("Record")] private SceneObject record = null!;
    [Child("Stop")] private SceneObject stop = null!;
    [Child("Play")] private SceneObject play = null!;

    private static MicphoneTool Recorder => MicphoneTool.Instance;

    public void Record()
    {
        Recorder.m_audioSource.Stop();
        Recorder.StartRecording();
        Show();
    }

    public void Stop()
    {
        Recorder.EndRecording();
        if (Recorder.isSaveSoundSuccess)
        {
            Recorder.OnSaveWav(out var path);
            file.Text = path == "" ? "什么也没有听到" : $"{Path.GetFileName(path)}，{Recorder.CurrentAudioClip!.Length:0.0} 秒";
        }
        Show();
    }

    public void Play() => Recorder.Playrecord(Recorder.m_audioSource);

    protected override void OnHidden()
    {
        if (MicphoneTool.Instance1 is { isStartRecord: true } recorder)
            recorder.EndRecording();
    }

    private void Show()
    {
        state.Text = Recorder.ShowRecordingState;
        stop.Visible = Recorder.isStartRecord;
        record.Visible = !Recorder.isStartRecord;
        play.Visible = !Recorder.isStartRecord && Recorder.completeAudioClip != null;
    }
}
