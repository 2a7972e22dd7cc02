using Stage;

namespace Zuzu;

/// <summary>Shows something of the child in a component of its object; an open hall draws it anew with each record.</summary>
public abstract class SelfWidget<TView> : LC_UpateItem where TView : Component
{
    public override void Init()
    {
        if (isInit)
            return;
        isInit = true;
        if (Get<TView>() != null && LC_GameHall.isSimpleShow())
            LC_GameHall.Instance.AddUpdateUIList(this);
    }

    public override void UpdateItem()
    {
        Init();
        if (Get<TView>() is { } view)
            Draw(view, LC_PersistentData.Instance.SelfInfo);
    }

    /// <param name="child">Null until its record has come.</param>
    protected abstract void Draw(TView view, LC_PlayerInfo? child);
}

/// <summary>The child's face.</summary>
public sealed class LC_SelfHeadIcon : SelfWidget<LC_HeadIcon>
{
    protected override void Draw(LC_HeadIcon view, LC_PlayerInfo? child)
    {
        if (child != null)
            view.InitItem(child);
    }
}

/// <summary>The child's name.</summary>
public sealed class LC_SelfName : SelfWidget<Label>
{
    protected override void Draw(Label view, LC_PlayerInfo? child) =>
        view.Text = Label.Literal(child?.name ?? Global.userInfo.NameInGames);
}
