using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>Two frames that tell of the skills of a character.</summary>
public sealed class LC_SkillInfo : LC_UpateItem
{
    [Child("skill1")] private SceneObject skill1 = null!;
    [Child("skill2")] private SceneObject skill2 = null!;

    /// <summary>An entry for each skill, named by its id: its icon, its name and what it does.</summary>
    [Child("items")] private SceneObject[] skillItems = [];

    private SceneObject? item1, item2;

    /// <summary>The skills of a character, in the order of their table.</summary>
    public static IEnumerable<SkillAttribute> SkillsOf(int characterID) =>
        LC_PersistentData.Instance.skillConfigDics.Values.Where(skill => skill.Sk_RoleID == characterID);

    public override void Init()
    {
        if (isInit)
            return;
        isInit = true;
        foreach (var item in skillItems)
            if (GetSkillInfo(item.Name) is { } skill)
                (item.Children[1].Get<Label>()!.Text, item.Children[2].Get<Label>()!.Text) = (skill.Sk_name, skill.Sk_intro);
            else
                item.Scale = Vector2.Zero;
    }

    /// <summary>Nothing changes by itself: <see cref="InitItem"/> says what is shown.</summary>
    public override void UpdateItem()
    {
    }

    public void InitItem(int characterID)
    {
        var ids = SkillsOf(characterID).Select(skill => $"{skill.Sk_id}").ToList();
        ShowItem(ids.ElementAtOrDefault(0) ?? "", ids.ElementAtOrDefault(1) ?? "");
    }

    /// <summary>A frame whose skill has no entry is hidden.</summary>
    public void ShowItem(string skillID1, string skillID2)
    {
        Init();
        HideItems();
        (item1, item2) = (Fill(skill1, skillID1), Fill(skill2, skillID2));
    }

    public SceneObject? GetItem(string id) => Array.Find(skillItems, item => item.Name == id);

    public SkillAttribute? GetSkillInfo(string skillId) =>
        int.TryParse(skillId, out var id) ? LC_PersistentData.Instance.skillConfigDics.GetValueOrDefault(id) : null;

    protected override void OnHidden() => HideItems();

    private SceneObject? Fill(SceneObject frame, string id)
    {
        var item = GetItem(id);
        frame.Visible = item != null;
        item?.Visible = true;
        item?.At = frame.At;
        return item;
    }

    private void HideItems()
    {
        item1?.Visible = false;
        item2?.Visible = false;
        item1 = item2 = null;
    }
}
