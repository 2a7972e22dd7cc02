namespace Zuzu;

/// <content>Handing a take in: first the file goes to the picture host, then the school is told where it lies.</content>
public sealed partial class ImTeacherPager
{
    private bool isSubmitting;

    public void Btn_over_onClick()
    {
        if (isEnding || isSubmitting)
            return;
        GameSounds.Tap();
        StopAudio();
        UploadFile();
    }

    public void UploadFile()
    {
        if (audiopath == "")
        {
            ShowTip.Instance.ShowMessageDelayHide("获取录音失败!");
            SetVoiceTimeTxt(0);
            return;
        }
        var name = Path.GetFileName(audiopath);
        isSubmitting = true;
        ShowTip.Instance.ShowCellLoadingobj();
        DataManager.Instance.UpLoadQiNiuWav(audiopath, name, code =>
        {
            isSubmitting = false;
            ShowTip.Instance.EndWaiting();
            if (Removed)
                return;
            if (code != QiniuManager.Stored)
                Complain("网络异常,上传录音失败，请检查网络重新打开APP重试", "知道了");
            else if (Lesson.IsFreelessons)
                SaveFildName($"/{Http.RecordDirname}/{name}");
            else
                UploadFildName($"/{Http.RecordDirname}/{name}");
        }, $"{Http.RecordDirname}/");
    }

    /// <summary>Tells the school the path of the recording.</summary>
    public void UploadFildName(string filepath)
    {
        var user = Global.userInfo;
        isSubmitting = true;
        Lesson.Run(ToolKit.PostHttp(Http.UploadFile, new()
        {
            ["info"] = new { user_id = user.UID, price_id = user.CurrentClassId, world_num = Lesson.Select_world.number },
            ["content"] = new { file_voice = filepath, voice_time = NetTimeManager.Instance.UnixNow },
            ["user_id"] = user.UID,
        }, reply =>
        {
            isSubmitting = false;
            if (reply.Succeeded)
                FinishSaveFileName(filepath);
            else
                Complain(reply.Status == 200 ? "上传小老师语音失败，请联系班主任吧" : NoNetwork);
        }, showTip: true));
    }

    /// <summary>In the free course the device keeps the path.</summary>
    public void SaveFildName(string filepath)
    {
        Lesson.Select_world.MyVoice = filepath;
        FinishSaveFileName(filepath);
    }

    public void FinishSaveFileName(string filepath)
    {
        Lesson.Voice_speak = filepath;
        OpenShare();
    }
}
