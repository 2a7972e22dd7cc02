using Stage;

namespace Zuzu;

/// <content>Handing the photos in, the energy for it, and the card with the first photo.</content>
public sealed partial class LearnBookPager
{
    private const float ShareButtonX = 200;

    private bool isSubmitting;

    /// <summary>The school's card of the lesson, which names the homework; none until it has come.</summary>
    public JsonData? CustomReportData { get; private set; }

    protected override SceneObject MomentsButton => btn_right;

    protected override bool IsShared { get => Lesson.IsExerciseShare; set => Lesson.IsExerciseShare = value; }

    protected override int EnergyType => OnePartsPager.ForHomework;

    private string? ExerciseId => CustomReportData?.Get("exercise")?.Get("id")?.ToString();

    public void Btn_over_onClick()
    {
        if (isSubmitting || isLoadingImg)
            return;
        UploadFildPath(() =>
        {
            OpenShare();
            Show(Buttons.Submitted);
            isUpload = true;
        });
    }

    /// <summary>Hands the names of the photos in; without photos nothing happens.</summary>
    /// <param name="callback">Runs when they are accepted.</param>
    public void UploadFildPath(Action callback)
    {
        var names = string.Join(',', photosItemList.Take(MostPhotos).Select(static photo => photo.TexPath));
        if (names == "")
            return;
        if (Lesson.IsFreelessons)
            SaveFildPathToLocal(names, Accept);
        else
            UploadFildPathToServer(names, Accept);

        void Accept()
        {
            callback();
            Lesson.Exercise_read = names;
        }
    }

    public void SaveFildPathToLocal(string names, Action callback)
    {
        Lesson.Select_world.MyLearnBookImg = names;
        callback();
    }

    /// <summary>Asks for the lesson's card first, if that has not come.</summary>
    public void UploadFildPathToServer(string names, Action callback)
    {
        isSubmitting = true;
        if (ExerciseId != null)
            Send(names, callback);
        else
            FetchCard(() => Send(names, callback));
    }

    public override void InitNewAI()
    {
        base.InitNewAI();
        Btn_Share.Object.Visible = true;
        _obj_share.Find<Label>("bg/t_all")!.Text = $"{2 * energy_count}";
        (btn_left.LocalAt, btn_right.LocalAt) = (new(ShareButtonX, ButtonsY), new(-ShareButtonX, ButtonsY));
        OnPress(btn_right, Btn_Share_WeChatMoments_onClick);
    }

    /// <summary>Finishes this part of the lesson.</summary>
    public void OpenShare()
    {
        ShowDeleteButtons(false);
        if (!Lesson.IsNewAIClass)
            SetEnergyTxt(Lesson.Select_world.LearnBookEnergy = energy_count);
        Lesson.Book_State = Part_State.Finish;
        Lesson.SetContentItemUI();
        KeepProgress();
        _obj_share.Visible = true;
        StopAudio();
        if (Lesson.Exercise_read == "" && !isUpload && !Lesson.IsNewAIClass)
            PlayAudio();
        else if (!Lesson.IsNewAIClass || IsShared)
            PlayAudio2();
        else
            Voice.Play(clips[ShareItLine]);
    }

    public void PlayAudio2() => Voice.Play(clips[HandedInLine]);

    public void Btn_Share_onClick()
    {
        GameSounds.Tap();
        ShareFirstPhoto(ShareTarget.Chat);
    }

    public void Btn_Share_WeChatMoments_onClick()
    {
        GameSounds.Tap();
        ShareFirstPhoto(ShareTarget.Moments);
    }

    public void ShareCard(ShareTarget target, Art picture) => Share(CompanionCard.Homework(picture), target);

    private void BindSharePanel()
    {
        NameChat(btn_left);
        OnPress(btn_left, Btn_Share_onClick);
        Btn_Share.Clicked.Add(() => ShareFirstPhoto(ShareTarget.Moments));
        if (CanShare)
            return;
        btn_left.Visible = false;
        clips[HandedInLine] = clips[ShareItLine] = sh_clips[0];
    }

    private void ShareFirstPhoto(ShareTarget target)
    {
        if (photosItemList is not [{ Tex: { } picture }, ..])
        {
            ShowTip.Instance.ShowMessageDelayHide("请至少上传一张图片");
            Guide();
            return;
        }
        ShareCard(target, picture);
        if (target == ShareTarget.Moments)
            CollectShareEnergy();
    }

    /// <param name="then">Runs however it ends; the child waits for it.</param>
    private void FetchCard(Action? then) => Lesson.Run(ToolKit.PostHttp(Http.GetCustomReport, new()
    {
        ["book_id"] = Global.userInfo.CurrentClassId,
        ["card_num"] = Lesson.Select_world.number,
        ["user_id"] = Global.userInfo.UID,
        ["with_exercise"] = "1",
    }, reply =>
    {
        if (reply.Code == "200")
            CustomReportData = reply.Data;
        then?.Invoke();
    }, showTip: then != null));

    private void Send(string names, Action accepted)
    {
        if (ExerciseId is not { } id)
        {
            isSubmitting = false;
            Complain(NoNetwork);
            return;
        }
        Lesson.Run(ToolKit.PostHttp(Http.uploadExercise, new()
        {
            ["user_id"] = Global.userInfo.UID,
            ["exercise_id"] = id,
            ["picUrl"] = names,
            ["pics"] = names,
            ["price_id"] = Global.userInfo.CurrentClassId,
            ["world_num"] = Lesson.Select_world.number,
        }, reply =>
        {
            isSubmitting = false;
            if (reply.Succeeded)
                accepted();
            else
                Complain(reply.Status == 200 ? "未知错误, 上传失败!" : NoNetwork);
        }, showTip: true));
    }
}
