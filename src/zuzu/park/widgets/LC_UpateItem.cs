using Stage;

namespace Zuzu;

/// <summary>A small widget of the park that draws itself when it is made.</summary>
public abstract class LC_UpateItem : Component
{
    /// <summary>Its parts have been found.</summary>
    protected bool isInit;

    /// <summary>Finds the parts, once; may be called while the widget is still hidden.</summary>
    public abstract void Init();

    public abstract void UpdateItem();

    protected override void OnCreated() => UpdateItem();
}
