using Stage;

namespace Zuzu;

// The buttons of the child's skills, and what testers may do with skills.
public sealed partial class Parkour_UIManager
{
    /// <summary>The badges of the ranks, the first one first.</summary>
    public Art[] skillRankSprites = [];

    [Child("Canvas_UI/SkillBtns")] private SceneObject skillButtons = null!;
    [Child("Canvas_UI/SkillBtns")] private SkillSlot[] slots = null!;
    [Child("Canvas_UI/pool/Skills")] private Picture iconPool = null!;
    [Child("Canvas_UI/TestBtn")] private Button testSwitch = null!;
    [Child("Canvas_UI/TestPanel")] private SceneObject testPanel = null!;

    /// <summary>Slot i shows the child's skill i.</summary>
    public IReadOnlyList<SceneObject> List_SkillsTrans => Array.ConvertAll(slots, static slot => slot.Object);

    /// <summary>Shows the tester's panel, or hides it.</summary>
    public void Test_OpenTestBtn(SceneObject panel) => AsTester(() => panel.Visible = !panel.Visible);

    public void Test_RestPlayerSkill() =>
        AsTester(static () => Player.list_activeSkills.ForEach(static skill => skill.Test_RestCDAndEngry()));

    public void Test_AI_1shifa() => AsTester(static () => CastAll(Racers[0]));

    public void Test_AI_2shifa() => AsTester(static () => CastAll(Racers[1]));

    public void Test_AI_3shifa() => AsTester(static () => CastAll(Racers[2]));

    private static void AsTester(Action action)
    {
        if (!Global.IsGm())
            return;
        U.Log("Any other platform");
        action();
    }

    private static void CastAll(Parkour_Role rival)
    {
        foreach (var skill in rival.list_activeSkills)
        {
            skill.Test_RestCDAndEngry();
            rival.ReleaseSkill(skill, skill.ModelSkill.sk_IsUseSelf ? rival : Player);
        }
    }

    private void InitSkillBut()
    {
        foreach (var (slot, skill) in slots.Zip(Player.list_activeSkills))
        {
            var icons = iconPool.Find($"{skill.ModelSkill.sk_ID}")?.Children.Select(static icon => icon.Get<Picture>()!).ToArray();
            slot.Show(skill, (icons?[0] ?? iconPool).Art, (icons?[1] ?? iconPool).Art);
        }
    }

    private void CDandEnergy()
    {
        foreach (var slot in slots)
            slot.Refresh();
    }
}
