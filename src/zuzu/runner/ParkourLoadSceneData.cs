using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Dresses the runner's scene as the room that is played. Every list has an entry for each room.</summary>
public sealed class ParkourLoadSceneData : SingleFramework<ParkourLoadSceneData>, IQuestionColours
{
    public Art[] uiBGSprites = [];

    /// <summary>What is seen behind a rival in the close-up of a skill.</summary>
    public Art[] skillCameraBGSprites = [];

    public Art[] playerCubeSprites = [];
    public Art[] otherCubeSprites = [];
    public Clip[] bgClips = [];
    public SKColor[] unUsedQuestionColors = [];
    public SKColor[] usedQuestionColors = [];
    public SKColor[] playerNameColors = [];
    public SKColor[] otherNameColors = [];

    [Child("")] private SoundSource music = null!;

    private int room;

    public SKColor NowUnUsedQuestionColor => unUsedQuestionColors[room];
    public SKColor NowUsedQuestionColor => usedQuestionColors[room];
    public SKColor NowPlayerNameColor => playerNameColors[room];
    public SKColor NowOtherNameColors => otherNameColors[room];
    public Art NowSkillCameraBGSprite => skillCameraBGSprites[room];
    public List<string> List_nowSceneAiLevel { get; set; } = [];
    public List<string> List_nowSceneQuestionIDs { get; set; } = [];

    public void SetSceneInfo()
    {
        room = LC_PersistentData.Instance.RoomLevel;
        GameManager.Instance?.BackGroundAudioSource?.Stop();
        (music.Clip, music.Loop) = (bgClips[room], true);
        music.Play();
        Parkour_UIManager.Instance.BgImage.Art = uiBGSprites[room];
        SkillCamera.Instance.BGSprite.Art = NowSkillCameraBGSprite;
        var scene = Parkour_SceneManager.Instance;
        scene.PlayerItemObj.Find<Picture>("ShowSprite")!.Art = playerCubeSprites[room];
        scene.OtherItemObj.Find<Picture>("ShowSprite")!.Art = otherCubeSprites[room];
        Find($"Canvas_UI/FlyMoveItem/Scene_{room}")?.Visible = true;
        Find($"Canvas_BG/MoveItems/Scene_{room}")?.Visible = true;
    }
}
