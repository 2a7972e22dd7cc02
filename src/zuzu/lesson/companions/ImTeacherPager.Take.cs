using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>A take, from the permission to the file.</content>
public sealed partial class ImTeacherPager
{
    private const double LongestTake = 300;

    /// <summary>Seconds that the microphone stays open after the stop, for the last word.</summary>
    private const double LastWord = 0.2;

    private static readonly AndroidPermission[] Needed = [AndroidPermission.RECORD_AUDIO];

    /// <summary>Ends a take that goes on for too long.</summary>
    private Motion? tween;

    /// <summary>The take was stopped, and is not saved yet.</summary>
    private bool isEnding;

    public bool isRecording { get; private set; }

    /// <summary>The file of the last good take.</summary>
    public string audiopath { get; private set; } = "";

    private static MicphoneTool Recorder => MicphoneTool.Instance;

    /// <summary>It waits during a take, or it would be in it.</summary>
    private static SoundSource? Music => GameManager.Instance?.BackGroundAudioSource;

    private static UniAndroidPermission Permissions => UniAndroidPermission.Instance;

    /// <summary>The first press only asks the parents.</summary>
    public void Btn_begin_onClick(Pointer press)
    {
        if (!RequestUserAuthorization.IsAccepted(AuthorizationType.Microphono))
        {
            StopAudio();
            RequestUserAuthorization.Ask(Object.Parent, AuthorizationType.Microphono, "用来打开麦克风录制小老师语音", AskPermission);
        }
        else if (IsPermitted())
            Btn_begin_onClick();
        else
            ShowTip.Instance.ShowPanelGetResult(
                "录音需要设置麦克风权限，请在设置里面设置", static () => Permissions.GoSetting(null), null, "权限提醒", "去设置", "取消");
    }

    public void Btn_begin_onClick()
    {
        ZuzuApp.Preferences.Set("MicrophonoAuthorization", 1);
        ZuzuApp.Preferences.Save();
        (_btn_begin.Visible, _btn_begin.LocalAt, _btn_begin.Scale) = (false, BeginPlace, Vector2.One);
        _btn_end.Visible = true;
        StartRecord();
    }

    public void Btn_end_onClick()
    {
        GameSounds.Tap();
        finish.Visible = true;
        StopRecord();
    }

    public void Btn_repeat_onClick()
    {
        if (isEnding)
            return;
        (finish.Visible, _btn_end.Visible) = (false, true);
        StartRecord();
    }

    public void StartRecord()
    {
        StopAudio();
        _btn_BackWorlds.Object.Children[0].Visible = true;
        Music?.Pause();
        Recorder.StartRecording();
        (isUpload, isRecording, excellentMark.Visible) = (false, true, false);
        tween = Engine.Motions.Call(LongestTake, StopRecord);
    }

    public void StopRecord()
    {
        tween?.Kill();
        _btn_BackWorlds.Object.Children[0].Visible = _btn_end.Visible = false;
        (isRecording, isEnding) = (false, true);
        Engine.Motions.Call(LastWord, EndTake);
    }

    public bool IsPermitted() => Permissions.IsPermitted(Needed);

    public void AskPermission() => requestPermission(Needed);

    public void requestPermission(IReadOnlyList<AndroidPermission> permissions)
    {
        if (!Permissions.IsPermitted(permissions))
            Permissions.RequestPremission(
                permissions, static () => U.Log("permissions permitted"), () => requestPermissionAgain(permissions));
    }

    /// <summary>After a refusal: opens the settings if the system would not ask any more. It never asks again by itself.</summary>
    public void requestPermissionAgain(IReadOnlyList<AndroidPermission> permissions)
    {
        if (Permissions.IsLeftToSettings(permissions))
            Permissions.GoSetting(null);
    }

    /// <summary>Without a microphone, or once it has been pulled out, the take ends at once: no child speaks in vain.</summary>
    protected override void OnFrame()
    {
        if (isRecording && !Recorder.isStartRecord)
            StopRecord();
    }

    /// <summary>The recorder outlives the scene, and must not listen on.</summary>
    protected override void OnRemoved()
    {
        if (!isRecording && !isEnding)
            return;
        MicphoneTool.Instance1?.EndRecording();
        Music?.Resume();
    }

    private void EndTake()
    {
        isEnding = false;
        var hadMicrophone = Recorder.isStartRecord;
        Recorder.EndRecording();
        Music?.Resume();
        var file = SaveTake();
        var isGood = file != "";
        (finish.Visible, _obj_VoiceFile.Visible, _btn_begin.Visible) = (isGood, isGood, !isGood);
        if (isGood)
        {
            audiopath = file;
            ShowRecording(Recorder.CurrentAudioClip!);
        }
        else
        {
            SetVoiceTimeTxt(0);
            ShowTip.Instance.ShowMessageDelayHide(Recorder.isSaveSoundSuccess ? "录音失败" : Recorder.ShowRecordingState);
        }
        if (Active)
            teacher.Play(isGood ? reviewLine : hadMicrophone ? againLine : unpluggedLine);
    }

    /// <summary>Empty for a take that was too short or pure silence, and when the disk refuses it.</summary>
    private static string SaveTake()
    {
        if (!Recorder.isSaveSoundSuccess)
            return "";
        try
        {
            Recorder.OnSaveWav(out var file);
            return file;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the take could not be written: {error.Message}");
            return "";
        }
    }
}
