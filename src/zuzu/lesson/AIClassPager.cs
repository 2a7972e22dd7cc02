using Stage;

namespace Zuzu;

/// <summary>All parts of a lesson that is finished, to be played again.</summary>
public sealed class AIClassPager : SingleFrameworkWithTemplate<AIClassPager>
{
    [Child("content/Text_Title")] private Label _text_Title2 = null!;
    [Child("Btn_BackWorlds")] private Button _btn_BackWorlds = null!;
    [Child("content/ScrollView_Part/Viewport/Content")] private Row row = null!;
    [Child("LevelEnergy")] private SceneObject _tfm_LevelEnergy = null!;
    [Child("content/BlankItem")] private SceneObject BlankItem = null!;

    [Child("Zuzu")] private HomeMascot mascot = null!;

    private static OnePartsPager.CustomWorldData Lesson => OnePartsPager.Inst!.customWorldData;

    public void InitUI()
    {
        InitLevelBtn();
        _text_Title2.Text = Lesson.LevelTitle;
        SetEnergyTxt();
    }

    public void BindingEvent() => _btn_BackWorlds.Clicked.Add(Button_Btn_BackWorlds_onClick);

    public void InitLevelBtn() => PartRow.Fill(row, BlankItem, "拓展学习");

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
        InitUI();
        BindingEvent();
        mascot.Say("choose-part");
    }
}
