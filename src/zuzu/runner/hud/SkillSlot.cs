using Stage;

namespace Zuzu;

/// <summary>The button of one of the child's skills, with the three rivals to choose from if the skill needs one.</summary>
public sealed class SkillSlot : Component
{
    private const float Pulse = 1.1f;
    private const double PulseSeconds = 0.1;
    private const double PickerSeconds = 0.3;

    [Child("But_three")] private SceneObject picker = null!;
    [Child("But_three")] private Button[] targets = null!;
    [Child("But_one")] private Button button = null!;
    [Child("But_one/TipImage")] private Picture icon = null!;
    [Child("But_one/CD")] private SceneObject cooling = null!;
    [Child("But_one/CD/Mask")] private Picture cooled = null!;
    [Child("But_one/CD/TipImage")] private Picture coolingIcon = null!;
    [Child("But_one/Energy")] private Picture energy = null!;
    [Child("But_one/Light")] private SceneObject glow = null!;

    private Picture[] badges = [];
    private Motion? picking;

    /// <summary>Null in a slot that the child has no skill for.</summary>
    public Parkour_Skill? Skill { get; private set; }

    private static Parkour_UIManager Hud => Parkour_UIManager.Instance;

    private static List<Parkour_Role> Racers => ParkourGlobalData.list_parkourRole;

    private static int GuideProgress => Parkour_SceneManager.Instance.GuideProgress;

    public void Show(Parkour_Skill skill, Art? ready, Art? notReady)
    {
        (Skill, icon.Art, coolingIcon.Art) = (skill, ready, notReady);
        Object.Visible = true;
        badges = Array.ConvertAll(targets, static target => target.Object.Find<Picture>("RankTips/Image")!);
        button.Clicked.Add(() => Press(skill));
        foreach (var (target, rival) in targets.Zip(Racers))
        {
            target.Object.Children[0].Get<LC_HeadIcon>()!.InitItem(rival.LcSite.player_info!);
            target.Clicked.Add(() => Choose(skill, rival));
        }
    }

    /// <summary>Shows how near the skill is to being ready, and on whom it can be cast.</summary>
    public void Refresh()
    {
        if (Skill is not { } skill)
            return;
        (cooled.Amount, energy.Amount) = (skill.ProgressCD, skill.ProgressEnergy);
        cooling.Visible = skill.ProgressCD < 1;
        if (skill is not { ProgressCD: 1, ProgressEnergy: 1 })
            glow.Visible = false;
        else if (!glow.Visible)
            LightUp(skill);
        if (skill.NeedsTarget && skill.IsCanReleaseSkill())
            RefreshTargets();
    }

    private void LightUp(Parkour_Skill skill)
    {
        glow.Visible = true;
        Hud.PlayEffectClip(RunnerSound.SkillReady);
        // only a cast ends the step, so it must not open for a skill whose energy was drained a moment ago
        if (GuideProgress != NewPlayerGuide.FirstStepDone || NewPlayerGuide.Instance.IsGuideing
            || !ParkourGlobalData.nowPlayerCtrl!.CanCast(skill))
            return;
        skill.GuidRestSkill();
        NewPlayerGuide.Instance.PlayerGuide(NewPlayerGuide.SkillStep, Object);
    }

    private void RefreshTargets()
    {
        for (var i = 0; i < targets.Length; i++)
        {
            badges[i].Art = Hud.skillRankSprites[Math.Clamp(Racers[i].NowRank - 1, 0, Hud.skillRankSprites.Length - 1)];
            targets[i].Interactable = Racers[i].IsCanSelect;
        }
    }

    private void Press(Parkour_Skill skill)
    {
        if (skill.NeedsTarget)
            glow.Visible = false;
        if (!skill.IsCanReleaseSkill())
        {
            Hud.PlayEffectClip(RunnerSound.SkillRefused);
            return;
        }
        if (GuideProgress <= NewPlayerGuide.FirstStepDone)
            NewPlayerGuide.Instance.CloseGuidePanel(NewPlayerGuide.SkillStep, Object);
        if (!skill.NeedsTarget)
        {
            Cast(skill, ParkourGlobalData.nowPlayerCtrl!);
            return;
        }
        button.Object.ScaleTo(Pulse, PulseSeconds).Then(() => button.Object.ScaleTo(1, PulseSeconds));
        ShowPicker(picker.Scale.X <= 0.5f);
    }

    private void Choose(Parkour_Skill skill, Parkour_Role rival)
    {
        ShowPicker(false);
        Cast(skill, rival);
        glow.Visible = false;
    }

    private void Cast(Parkour_Skill skill, Parkour_Role target)
    {
        ParkourGlobalData.nowPlayerCtrl!.ReleaseSkill(skill, target);
        cooling.Visible = true;
    }

    private void ShowPicker(bool isOpen)
    {
        picking?.Kill();
        picking = picker.ScaleTo(isOpen ? 1 : 0, PickerSeconds).Ease(isOpen ? Easing.OutBack : Easing.Default);
    }
}
