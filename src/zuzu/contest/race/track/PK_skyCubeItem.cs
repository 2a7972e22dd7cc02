using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A cube of the sky. When it has passed the child, a blank is missed, a skill is won, or the flight is over.</summary>
public sealed class PK_skyCubeItem : TrackCube
{
    private const int SkyLine = 5;
    private const float Passed = 0.6f, SkillPassed = 0.8f;
    private const double FadeSeconds = 0.1;

    [Child("WrongSprite")] private Picture missedSprite = null!;
    [Child("RightFx")] private SceneObject sparks = null!;

    private string answer = "";
    private bool isBlank, isLast, isCheckDown = true;
    private int skillId;
    private SceneObject? skillMark;

    public bool IsAnsRight { get; private set; }

    /// <summary>It is shown as answered or missed already.</summary>
    public bool IsRise { get; private set; }

    public void InitInfo(int indexNum, bool _isShow, Vector2 _beginPos, string _strText, string _ansStr, bool _isLast,
        int _skillid)
    {
        SetUp(SkyLine, indexNum, _isShow);
        (IsAnsRight, isBlank, isLast, answer, skillId) = (false, !_isShow, _isLast, _ansStr, _skillid);
        (missedSprite.Object.Order, missedSprite.Enabled) = (-indexNum, false);
        Write(_strText, SKColors.Black);
        Object.At = _beginPos + indexNum * PK_GlobalData.intervalBetweenCubeV3;
        skillMark = skillId == 0 ? null : Find($"Skills/{skillId}");
        skillMark?.Visible = true;
    }

    /// <summary>Shows its answer, as found or as missed; only the first call counts.</summary>
    public void ItemShowFun(bool _isRight)
    {
        if (IsRise)
            return;
        (IsRise, IsAnsRight) = (true, _isRight);
        if (!isLast)
        {
            var picture = _isRight ? Sprite : missedSprite;
            (picture.Enabled, picture.Opacity) = (true, 0);
            picture.FadeTo(1, FadeSeconds);
        }
        if (answer != "")
            Write(answer, SKColors.Black);
        if (_isRight)
            this.ShowFor(sparks, PKA_Player.SparksSeconds);
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % 2 != 0 || !PKA_Race.IsPlaying || !PKA_Race.Scene.isMoveSkyPath)
            return;
        var child = PKA_Race.Child!;
        var behind = child.Object.WorldAt.X - CenterPosTrans.WorldAt.X;
        if (behind <= Passed)
            return;
        if (isBlank && !IsRise)
            ItemShowFun(false);
        else if (isLast && isCheckDown)
        {
            isCheckDown = false;
            child.ChangeState(PK_RoleStateType.downSky);
        }
        else if (skillId > 0 && behind > SkillPassed && PKA_Race.IsChildInSky)
            GiveSkill(child);
    }

    private void GiveSkill(PKA_Role child)
    {
        if (skillMark != null)
        {
            skillMark.Visible = false;
            PKA_AudioClipsPool.Instance.PlayPkGameClip(RaceSound.SkillFound);
            child.GetSkillItem(skillId);
        }
        skillId = 0;
    }
}
