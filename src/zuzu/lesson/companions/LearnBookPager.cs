using System.Text.RegularExpressions;
using Stage;

namespace Zuzu;

/// <summary>Homework: two tasks for pencil and paper, and up to four photos of what the child has made of them.</summary>
public sealed partial class LearnBookPager : HandInPage<LearnBookPager>
{
    private const int MostPhotos = 4;
    private const int CounselorLine = 3;

    /// <summary>Takes no room, and keeps its neighbours on one line.</summary>
    private const string NoBreak = "\u2060";

    /// <summary>How the mascot tells what to do here, and its second way to say it.</summary>
    public Clip newAI_teacher_clip = null!, teacher_clip = null!;

    [Child("Btn_BackWorlds")] private Button _btn_BackWorlds = null!;
    [Child("LevelEnergy")] private SceneObject _tfm_LevelEnergy = null!;
    [Child("content/Text_Title")] private Label _text_title = null!;
    [Child("content/book")] private SceneObject book = null!;
    [Child("content/btn_teacher")] private SceneObject _btn_teacher = null!;
    [Child("content/btn_begin")] private SceneObject _btn_begin = null!;
    [Child("content/btn_continue")] private SceneObject _btn_continue = null!;
    [Child("content/btn_repeat")] private SceneObject _btn_repeat = null!;
    [Child("content/btn_over")] private SceneObject _btn_over = null!;
    [Child("content/btn_repeat2")] private SceneObject _btn_repeat2 = null!;

    private bool is_audioPlaying;

    private enum Buttons { Empty, Collecting, Submitted }

    /// <summary>A photo is on its way; most buttons wait for it.</summary>
    public bool isLoadingImg { get; private set; }

    protected override SceneObject EnergyCounter => _tfm_LevelEnergy;

    /// <summary>Cuts the lesson's tasks apart; a full-width semicolon counts from the third place on.</summary>
    public static string[] TasksOf(string text) => text.Split(text.IndexOf('；') >= 2 ? '；' : ';');

    public override void Init()
    {
        Voice = new(audioSource, voice_animator_teacher);
        _btn_BackWorlds.Clicked.Add(Button_Btn_BackWorlds_onClick);
        OnPress(_btn_teacher, Btn_teacher_onClick);
        OnPress(_btn_begin, Btn_begin_onClick);
        OnPress(_btn_continue, Btn_continue_onClick);
        OnPress(_btn_repeat, Btn_repeat_onClick);
        OnPress(_btn_repeat2, Btn_repeat2_onClick);
        OnPress(_btn_over, Btn_over_onClick);
        OnPress(_obj_get_photo.Find("btn_1")!, GotoCamera);
        OnPress(_obj_get_photo.Find("btn_2")!, GotoPhotoLibrary);
        BindViewer();
        BindSharePanel();
    }

    public void InitUI()
    {
        if (Lesson.IsNewAIClass)
            InitNewAI();
        else
            SetEnergyTxt(isUpload ? energy_count : 0);
        if (isUpload)
        {
            foreach (var (index, name) in Lesson.Exercise_read.Split(',', StringSplitOptions.RemoveEmptyEntries).Index())
                DownloadImg($"{Dirname}/{name}", index);
            SortPhotosItem();
            Show(Buttons.Submitted);
        }
        _text_title.Text = Lesson.customWorldData.LevelTitle;
        WriteTasks(Lesson.Select_world);
    }

    public void Btn_begin_onClick()
    {
        if (!isLoadingImg)
            _obj_get_photo.Visible = true;
    }

    public void Btn_continue_onClick() => Btn_begin_onClick();

    /// <summary>Starts over.</summary>
    public void Btn_repeat_onClick()
    {
        if (isLoadingImg)
            return;
        RemoveAllItem();
        Show(Buttons.Empty);
    }

    /// <summary>Takes up photos that were handed in, to add to them or replace some.</summary>
    public void Btn_repeat2_onClick()
    {
        if (isLoadingImg)
            return;
        if (IsFull)
            ShowTip.Instance.ShowPanelGetResult("最多上传4张,请选择要替换的图片", RepeatUpload, null, "提示信息", "好的", "取消");
        else
            RepeatUpload();
    }

    public void RepeatUpload()
    {
        isUpload = false;
        ShowDeleteButtons(true);
        _obj_get_photo.Visible = !IsFull;
    }

    /// <summary>Photos that were not handed in are dropped with the page; the next one begins with those that were.</summary>
    public void Button_Btn_BackWorlds_onClick()
    {
        if (isLoadingImg)
            return;
        PauseAudio();
        BackToLesson();
        if (!isUpload)
            Object.Remove();
    }

    public void Guide() => Btn_teacher_onClick();

    public void Btn_teacher_onClick() => SayIfSilent(newAI_teacher_clip);

    public void PlayTeacherVoice() => SayIfSilent(teacher_clip);

    /// <summary>Says a line, unless one that was begun this way is still being said.</summary>
    public void PlayAudio(Clip clip)
    {
        if (is_audioPlaying)
            return;
        is_audioPlaying = true;
        Voice.Play(clip);
        Engine.Motions.Call(clip.Length, () => is_audioPlaying = false);
    }

    public void PauseAudio()
    {
        is_audioPlaying = false;
        audioSource.Pause();
    }

    /// <summary>Shows parents the card on how they can help.</summary>
    public void ShowItems()
    {
        audioSource.Pause();
        CounselorUI.ShowOn(Object).Say(clips[CounselorLine]);
        PreferencesFactory.SetInt("v3.f.lb", 1);
    }

    /// <summary>Who has done its homework hears the tasks again, but not how to hand it in.</summary>
    protected override void OnShown()
    {
        if (Lesson.Book_State == Part_State.Finish)
            ReadTasksAloud();
        else
            Guide();
    }

    protected override void OnFirstFrame()
    {
        energy_count = Lesson.book_energy_count;
        isUpload = Lesson.Book_State == Part_State.Finish;
        if (GalleryManager.Instance.gallerySDKCallBack.Live() == null)
            GalleryManager.Instance.Init();
        Global.SetRequestedLandscapeOrientation();
        CompanionCard.Homework().Fill();
        if (!DataManager.Instance.curr_world_IsFree)
            FetchCard(null);
        InitUI();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            StopAudio();
    }

    /// <summary>The places beside the signs of a sum.</summary>
    [GeneratedRegex("(?<=[＋－×÷＝○])(?=[0-9□])|(?<=[0-9□])(?=[＋－×÷＝○])")]
    private static partial Regex WithinSum();

    private void SayIfSilent(Clip line)
    {
        if (!Voice.IsPlaying)
            Voice.Play(line, ReadTasksAloud);
    }

    private void ReadTasksAloud()
    {
        if (Active && $"voice/homework/{Lesson.Select_world.id}" is var tasks && Library.HasClip(tasks))
            Voice.Play(Library.Clip(tasks));
    }

    private void WriteTasks(CustomWorld lesson)
    {
        book.Children[0].Get<Label>()!.Text = $"《{lesson.name}》";
        if (lesson.exercise_doc == "")
            return;
        var tasks = Array.ConvertAll(TasksOf(lesson.exercise_doc), static task => WithinSum().Replace(task, NoBreak));
        book.Children[1].Get<Label>()!.Text = tasks[0];
        book.Children[2].Get<Label>()!.Text = tasks.ElementAtOrDefault(1) ?? "";
    }

    private void Show(Buttons buttons)
    {
        _btn_begin.Visible = buttons == Buttons.Empty;
        _btn_repeat.Visible = _btn_over.Visible = buttons == Buttons.Collecting;
        _btn_continue.Visible = buttons == Buttons.Collecting && !IsFull;
        _btn_repeat2.Visible = buttons == Buttons.Submitted;
        _obj_share.Visible &= buttons == Buttons.Submitted; // it says that the photos are handed in
    }

    private void ShowButtonsForPhotos() => Show(photosItemList.Count == 0 ? Buttons.Empty : Buttons.Collecting);
}
