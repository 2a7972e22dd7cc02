using Stage;

namespace Zuzu;

/// <summary>All parts of a lesson that is finished, to be played again.</summary>
public sealed class AIClassPager : SingleFrameworkWithTemplate<AIClassPager>
{
    [Child("content/Text_Title")] private Label _text_Title2 = null!;
    [Child("Btn_BackWorlds")] private Button _btn_BackWorlds = null!;
    [Child("content/ScrollView_Part/Viewport/Content")] private Row row = null!;
    [Child("LevelEnergy")] private SceneObject _tfm_LevelEnergy = null!;
    [Child("content/ScrollView_Part/BlankItem")] private SceneObject BlankItem = null!;

    [Child("Zuzu")] private HomeMascot mascot = null!;

    private static OnePartsPager.CustomWorldData Lesson => OnePartsPager.Inst!.customWorldData;

    public void InitLevelBtn()
    {
        var buttons = MainPartsControl.Instance.list_levelButton;
        PartRow.Fill(buttons, row.Object, BlankItem, buttons.Count - 1, "拓展学习");
        var spare = row.Object.Parent!.Extent.X - row.Needs!.Value.X;
        if (spare > 0)
            row.Left += (spare + row.Right - row.Left) / 2;
    }

    public void SetEnergyTxt()
    {
        _tfm_LevelEnergy.Children[0].Get<Label>()!.Text = $"能量 <color=#FF7B9CFF>{Lesson.LevelNowScore}</color>";
        _tfm_LevelEnergy.Children[1].Get<Label>()!.Text = $"/{Lesson.LevelAllScore}";
    }

    public void Button_Btn_BackWorlds_onClick()
    {
        GameSounds.Tap();
        OnePartsPager.Instance.show();
        hide();
    }

    protected override void OnFirstFrame()
    {
        InitLevelBtn();
        _text_Title2.Text = Lesson.LevelTitle;
        SetEnergyTxt();
        _btn_BackWorlds.Clicked.Add(Button_Btn_BackWorlds_onClick);
        mascot.Say("choose-part");
    }
}
