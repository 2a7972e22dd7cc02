namespace Zuzu;

/// <content>The way to the gifts, and what pages that give a course ask of the home page.</content>
public sealed partial class MainPageUI
{
    public void OpenExchange() => ExChangeUI.simpleShow();

    /// <summary>Leaves the recommendations for the child's course.</summary>
    public void TurnClassTabOn() => btnMain.Select();
}
