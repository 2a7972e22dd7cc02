using Stage;

namespace Zuzu;

/// <summary>What only the child's racer does, and does alike in both modes: skills, top speed, praise, and the sky.</summary>
public sealed partial class PKA_Player
{
    public const double SparksSeconds = 0.72;

    /// <summary>How long and how far a wrong answer shakes.</summary>
    public const float shakeTime = 0.75f, shakeV3 = 0.15f;

    private const double RightSeconds = 0.2, LateSeconds = 0.5;

    private readonly PKA_Role role;

    public PKA_Player(PKA_Role role)
    {
        this.role = role;
        if (PKA_GlobalData.IsSkillGame)
        {
            Learn<PKA_SkillItem_1>();
            Learn<PKA_SkillItem_2>();
        }
        PlaceBadge();
    }

    /// <summary>Enough answers were given at top speed.</summary>
    public bool IsSkyOpen => PKA_GlobalData.IsSkillGame && role.holdSpeedCount == PKA_Race.GoSkyCount;

    private static PKA_UIMgr Hud => PKA_Race.Hud;

    private static PKA_AudioClipsPool Sounds => PKA_AudioClipsPool.Instance;

    /// <summary>Celebrates a right answer, and a moment later rises to the sky if that is open.</summary>
    /// <param name="take">What the answer does to the racer.</param>
    /// <param name="goOn">Called at that moment if the sky is not open.</param>
    public void AnswerRight(Action take, Action? goOn = null)
    {
        Hud.SetMaskImageState(true);
        CountTopSpeed();
        take();
        Hud.ShowCRightPraise(role.SpeedLevel);
        Sounds.PlayEffectClip(RunnerSound.Right);
        role.Later(RightSeconds, () =>
        {
            Hud.SetMaskImageState(false);
            if (!IsSkyOpen)
                goOn?.Invoke();
            else if (role.IsOnFoot)
                role.ChangeState(PK_RoleStateType.goSky);
        });
    }

    /// <summary>Lets a wrong answer be heard and felt, and takes no keys until <see cref="TryAgain"/>.</summary>
    public void AnswerWrong()
    {
        Stumble();
        if (role.IsProtected)
            role.dic_skillItems[PKA_SkillItem_2.Id].ReceiveSkill();
    }

    public void TryAgain()
    {
        role.PauseTimeDown(false);
        Hud.SetMaskImageState(false);
    }

    /// <summary>The time is up; a key that was meant for that question is not taken for the next.</summary>
    public void AnswerLate()
    {
        Stumble();
        role.Later(LateSeconds, static () => Hud.SetMaskImageState(false));
    }

    private void Stumble()
    {
        if (role.SpeedLevel == PKA_Role.TopSpeed - 1)
            Sounds.PlayPkGameClip(RaceSound.TopSpeedLost);
        Hud.SetMaskImageState(true);
        Sounds.PlayEffectClip(RunnerSound.Wrong);
    }

    private void CountTopSpeed()
    {
        if (role.SpeedLevel == PKA_Role.TopSpeed - 1)
            Sounds.PlayPkGameClip(RaceSound.TopSpeed);
        if (role.SpeedLevel != PKA_Role.TopSpeed || !PKA_GlobalData.IsSkillGame)
            return;
        if (!IsSkyOpen)
        {
            role.holdSpeedCount++;
            Sounds.PlayPkGameClip(RaceSound.TopSpeedHeld);
        }
        role.SetMaxSpeed(true);
    }

    private void Learn<T>() where T : PKA_Skill, new()
    {
        var skill = role.Object.Add<T>();
        skill.Init(role);
        role.dic_skillItems[skill.skillId] = skill;
    }

    /// <summary>The count of answers at top speed stands just before the name.</summary>
    private void PlaceBadge()
    {
        var (name, badge) = (role.Object.Find<Label>("HeadTip/TextTip")!, role.Find("HeadTip/MaxSpeedCount")!);
        var width = Math.Min(name.Measure(0).X / Stage.World.PixelsPerUnit, name.Object.Size.X);
        badge.At = name.Object.At with { X = name.Object.At.X - (width + badge.Size.X) / 2 };
    }
}
