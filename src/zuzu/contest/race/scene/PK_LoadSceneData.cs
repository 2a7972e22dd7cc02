using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Dresses the race on lanes as one of four landscapes, by how hard it is. Every list has an entry for each.</summary>
public sealed class PK_LoadSceneData : SingleFramework<PK_LoadSceneData>, IQuestionColours
{
    private const int LastLandscape = 3;

    private static readonly string[] sceneryPaths = ["Game2D/FlyMoveItem", "Canvas_BG/MoveItems"];

    public Art[] uiBGSprites = [], playerCubeSprites = [], otherCubeSprites = [], wrongCubeSprites = [];
    public Clip[] bgClips = [];
    public SKColor[] unUsedQuestionColors = [], usedQuestionColors = [], playerNameColors = [], otherNameColors = [];

    private bool isFirst = true;

    public SKColor NowUnUsedQuestionColor { get; set; }
    public SKColor NowUsedQuestionColor { get; set; }
    public SKColor NowPlayerNameColor { get; set; }
    public SKColor NowOtherNameColors { get; set; }

    /// <summary>The landscape of a racer or the child; with <paramref name="_isLast"/> the one that it leaves.</summary>
    public int GetSceneLv(bool _isLast = false, PK_Role? _role = null)
    {
        if (PKA_GlobalData.isTraining)
            return PKA_GlobalData.nowScore is 1 or 2 ? PKA_GlobalData.nowScore - 1 : 2;
        var level = (_role ?? PK_GlobalData.nowPlayerCtrl)?.GameLv ?? 1;
        return PKA_GlobalData.matchType == MatchType.final_3
            ? LastLandscape
            : GetRoleIndex(_isLast && level > 1 ? level - 1 : level);
    }

    /// <summary>The figure of a level, counted from 0.</summary>
    public int GetRoleIndex(int level) => (PKA_GlobalData.isTraining, PKA_GlobalData.nowScore, PKA_GlobalData.matchType) switch
    {
        (true, 1 or 2, _) or (false, _, MatchType.combo_0 or MatchType.preliminary_1) => level - 1,
        (true, 3, _) or (false, _, MatchType.semifinal_2) => level,
        (false, _, MatchType.final_3) => level + 1,
        _ => 0,
    };

    public Art GetCubeSprite(PK_Role role) => (role.IsPlayer ? playerCubeSprites : otherCubeSprites)[GetSceneLv(false, role)];

    public Art GetCubeWrongSprite(PK_Role role) => wrongCubeSprites[GetSceneLv(false, role)];

    /// <summary>Shows the child's landscape; the first time with its music, cubes and scenery.</summary>
    public void SetSceneInfo()
    {
        var (now, hud) = (GetSceneLv(), PK_UIMgr.Instance);
        if (isFirst)
        {
            isFirst = false;
            Enter(now);
            PK_SceneMgr.Instance.PlayerItemObj.Find<Picture>("ShowSprite")!.Art = playerCubeSprites[now];
            PK_SceneMgr.Instance.OtherItemObj.Find<Picture>("ShowSprite")!.Art = otherCubeSprites[now];
        }
        (hud.BgImage.Art, hud.BgImage.Opacity) = (uiBGSprites[now], 1);
        hud.NextBgImage.Object.Visible = false;
        (NowPlayerNameColor, NowOtherNameColors) = (playerNameColors[now], otherNameColors[now]);
    }

    /// <summary>Fades from the landscape that the child leaves to its new one, if that is another, and calls back.</summary>
    public void HideNowScene(float _durTime, Action _action)
    {
        var (old, now, hud) = (GetSceneLv(true), GetSceneLv(), PK_UIMgr.Instance);
        this.Later(old == now ? 0 : _durTime, _action);
        if (old == now)
            return;
        AudioVolumeChange(false, () => Enter(now));
        (hud.NextBgImage.Art, hud.NextBgImage.Object.Visible) = (uiBGSprites[now], true);
        // ends a frame before the call, which shows the picture again
        hud.BgImage.FadeTo(0, _durTime - Clock.FrameStep);
        foreach (var scenery in SceneryOf(old))
            scenery.FadeTo(0, _durTime).Then(() => scenery.Object.Visible = false);
        foreach (var scenery in SceneryOf(now))
        {
            scenery.Opacity = 0;
            scenery.FadeTo(1, _durTime);
        }
    }

    public void AudioVolumeChange(bool _Play, Action? _action = null)
    {
        PKA_AudioClipsPool.Instance.audioSource.Volume = _Play ? 1 : 0;
        _action?.Invoke();
    }

    private void Enter(int landscape)
    {
        PKA_AudioClipsPool.Instance.ChangeBGM(bgClips[landscape]);
        AudioVolumeChange(true);
        (NowUnUsedQuestionColor, NowUsedQuestionColor) = (unUsedQuestionColors[landscape], usedQuestionColors[landscape]);
        foreach (var scenery in SceneryOf(landscape))
            scenery.Object.Visible = true;
    }

    private IEnumerable<Group> SceneryOf(int landscape) =>
        sceneryPaths.Select(path => Object.Find<Group>($"{path}/Scene_{landscape}")).OfType<Group>();
}
