using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>"I am the little teacher": the mascot asks about the lesson, and the child records its explanation.</summary>
public sealed partial class ImTeacherPager : HandInPage<ImTeacherPager>
{
    private const float FirstBeginScale = 1.5f;

    private static readonly Vector2 FirstBeginPlace = new(481, 0), BeginPlace = new(481, -190);

    public SoundSource audioSource_teacher = null!;
    public Animator voice_animator = null!;

    /// <summary>What the mascot says before the first take, after a good one, after one that failed, and where nobody can record.</summary>
    public Clip howLine = null!, reviewLine = null!, againLine = null!, unpluggedLine = null!;

    [Child("top/Btn_BackWorlds")] private Button _btn_BackWorlds = null!;
    [Child("top/LevelEnergy")] private SceneObject _tfm_LevelEnergy = null!;
    [Child("content/btn_begin")] private SceneObject _btn_begin = null!;
    [Child("content/btn_end")] private SceneObject _btn_end = null!;
    [Child("content/finish")] private SceneObject finish = null!;
    [Child("content/finish/btn_repeat")] private SceneObject _btn_repeat = null!;
    [Child("content/finish/btn_over")] private SceneObject _btn_over = null!;
    [Child("content/btn_teacher")] private SceneObject _btn_teacher = null!;
    [Child("content/btn_GT")] private SceneObject excellentMark = null!;
    [Child("content/voice_file")] private SceneObject _obj_VoiceFile = null!;
    [Child("content/voice_file/Play")] private SceneObject _btn_playVoiceFile = null!;
    [Child("content/voice_file/Time")] private Label _text_voiceTime = null!;
    [Child("content/imgae_class/Text_Title")] private Label _text_Title = null!;
    [Child("content/imgae_class/Question")] private Label question = null!;
    [Child("content/imgae_class/Image/Image")] private Picture _image_class = null!;

    private PageVoice teacher = null!;
    private Clip? prompt;

    /// <summary>The last take of this page, else the recording that was handed in earlier.</summary>
    private Clip? current_clip;

    protected override SceneObject EnergyCounter => _tfm_LevelEnergy;

    public override void Init()
    {
        (Voice, teacher) = (new(audioSource, voice_animator), new(audioSource_teacher, voice_animator_teacher));
        _text_Title.Text = Lesson.customWorldData.LevelTitle;
        question.Text = Lesson.Select_world.tea_question;
        energy_count = Lesson.teacher_energy_count;
        isUpload = Lesson.Teacher_State == Part_State.Finish;
        _obj_VoiceFile.Visible = false;
        SetEnergyTxt(0);
        if (Lesson.IsNewAIClass)
            InitNewAI();
        if (isUpload && Lesson.Voice_speak != "")
            ShowEarlierRecording();
        if (Lesson.Select_world.tea_image is { Length: > 0 } picture)
            ABManager.Instance.LoadHttpImage(Http.PicPrefix, picture, art => _image_class.Art = art, Object);
        BindControls();
        BindSharePanel();
    }

    /// <summary>The mascot asks its question.</summary>
    public void Btn_teacher_onClick()
    {
        if (isRecording || Lesson.Select_world.voice1_file == "")
            return;
        if (prompt != null)
            PlayTeacherVoice();
        else
            Lesson.LoadHttpAudioClip(Http.PicPrefix, Lesson.Select_world.voice1_file, clip =>
            {
                prompt = clip;
                PlayTeacherVoice();
            });
    }

    /// <summary>A child who has recorded nothing yet is also told how.</summary>
    public void PlayTeacherVoice()
    {
        if (prompt == null || !Active || isRecording || Voice.IsPlaying || teacher.IsPlaying)
            return;
        HideHint();
        teacher.Play(prompt, current_clip == null && !isUpload ? () => teacher.Play(howLine) : null);
    }

    public void StopTeacherAudio() => teacher.Stop();

    public void Btn_playVoiceFile_onClick() => PlayRecord();

    /// <summary>Plays the child's recording, or stops it.</summary>
    public void PlayRecord()
    {
        if (isRecording)
            return;
        if (Voice.IsPlaying)
        {
            StopPlay();
            return;
        }
        StopAudio();
        if (current_clip != null)
            Voice.Play(current_clip);
    }

    public void StopPlay() => Voice.Stop();

    public override void StopAudio()
    {
        base.StopAudio();
        StopTeacherAudio();
        HideHint();
    }

    public void SetVoiceTimeTxt(double time) => _text_voiceTime.Text = $"{Math.Ceiling(Math.Clamp(time, 0, LongestTake))}S";

    public void Button_Btn_BackWorlds_onClick()
    {
        if (!isRecording)
            BackToLesson();
    }

    protected override void OnShown()
    {
        if (Lesson.IsNewAIClass)
            ShowShareState();
        Btn_teacher_onClick();
    }

    protected override void OnFirstFrame()
    {
        CompanionCard.OfCourse.Fill();
        if (Lesson.Teacher_State != Part_State.Finish)
            (_btn_begin.LocalAt, _btn_begin.Scale) = (FirstBeginPlace, new(FirstBeginScale));
        if (Lesson.IsNewAIClass)
        {
            Btn_Share.Object.Visible = Lesson.Voice_speak != "";
            needtip = Lesson.Voice_speak == "" ? 1 : 2;
        }
        if (DataManager.Instance.GetWordByKey("is_show_goodteacher") == "0")
            SwitchOffGoodTeacher();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            return;
        if (isRecording)
            StopRecord();
        StopAudio();
    }

    private void ShowEarlierRecording()
    {
        if (Lesson.IsNewAIClass)
            (Btn_GoodTeacher.Object.Visible, excellentMark.Visible) = (true, Lesson.Good_Voice_speak != "");
        else
            SetEnergyTxt(energy_count);
        Lesson.LoadHttpAudioClip(Http.PicPrefix, Lesson.Voice_speak, clip =>
        {
            if (isUpload)
                ShowRecording(clip);
        });
    }

    private void ShowRecording(Clip clip)
    {
        current_clip = clip;
        _obj_VoiceFile.Visible = true;
        SetVoiceTimeTxt(clip.Length);
    }

    private void BindControls()
    {
        _btn_BackWorlds.Clicked.Add(Button_Btn_BackWorlds_onClick);
        C_EventTrigger.Add_PointEvent(_btn_begin, C_TriggerType_Point.PointerDown, Btn_begin_onClick);
        OnPress(_btn_end, Btn_end_onClick);
        OnPress(_btn_repeat, Btn_repeat_onClick);
        OnPress(_btn_over, Btn_over_onClick);
        OnPress(_btn_teacher, Btn_teacher_onClick);
        OnPress(_btn_playVoiceFile, Btn_playVoiceFile_onClick);
    }
}
