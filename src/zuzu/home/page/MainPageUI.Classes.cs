using Stage;

namespace Zuzu;

/// <content>The class view: the cards of the child's course.</content>
public sealed partial class MainPageUI
{
    private const int FreeCourse = 3;
    private const int OldPackage = 2;

    [Child("ItemView/Viewport/Content")] private SceneObject _itemParent = null!;
    [Child("ItemView")] private ScrollArea itemView = null!;
    [Child("ItemView1")] private SceneObject itemView1 = null!;
    [Child("BlankGrid2")] private SceneObject BlankGrid2 = null!;
    [Child("Obj_SectionItem")] private SceneObject _objSectionItem = null!;
    [Child("Top/Text_Name")] private Label Top_Text_Name = null!;
    [Child("Top/ClassMenu")] private ClassMenuUI classMenuUI = null!;

    /// <summary>Turns the class tab on, and has the course switcher choose the course to show.</summary>
    public void ShowMyClassList()
    {
        btnMain.isOn = true;
        classMenuUI.InitTopClassMenu(OnClassBtn);
        isCantPlayAudio = true;
    }

    /// <summary>Shows the cards of a course.</summary>
    /// <param name="classInfo">The record of its lessons; null for an empty list.</param>
    /// <param name="leid">Its number in the catalogue.</param>
    public void OnClassBtn(JsonData? classInfo, int leid)
    {
        ToolKit.DestroyImmediateAllChild(_itemParent);
        ToolKit.DestroyImmediateAllChild(itemView1);
        itemView.Place = new(0, itemView.Place.Y);
        if (classInfo != null)
            InitClassItem(classInfo);
        if (_itemParent.Children.Count <= 2)
            RestItemViewStage();
    }

    private void InitClassItem(JsonData info)
    {
        Top_Text_Name.Text = HCDataMgr.curr_class_type switch
        {
            FreeCourse => "0元免费课",
            -3 => info.Text("light_lesson_name"),
            _ => info.Text("name"),
        };
        if (HCDataMgr.curr_class_type == OldPackage)
            CreateCourse(info);
        else
            CreateSystemCourse(info);
        AddSpacer();
    }

    /// <summary>A few cards stand in the middle instead of in the list.</summary>
    private void RestItemViewStage()
    {
        foreach (var card in _itemParent.Children.ToList())
            card.PutUnder(itemView1);
    }

    /// <summary>Keeps the first card clear of the mascot.</summary>
    private void AddSpacer() => AddCard(BlankGrid2).SiblingIndex = 0;

    /// <summary>Puts a card behind the others; they come in one after another.</summary>
    private SceneObject AddCard(SceneObject template)
    {
        var card = template.Copy(_itemParent);
        card.Get<StoredMotion>()?.Delay = 0.07 * _itemParent.Children.Count;
        card.Visible = true;
        return card;
    }
}
