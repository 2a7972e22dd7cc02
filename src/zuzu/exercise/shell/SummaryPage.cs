using Stage;

namespace Zuzu;

/// <summary>The last part of a lesson says what the child knows now.</summary>
public sealed class SummaryPage : Component
{
    /// <summary>The lesson's line in the list "summaries".</summary>
    public string line = "";

    [Child("Zuzu")] private Puppet mascot = null!;
    [Child("Btn_Over")] private Button over = null!;
    [Child("ContinuePanel")] private SceneObject continuePanel = null!;

    protected override void OnFirstFrame()
    {
        over.Clicked.Add(Finish);
        this.Say(Library.Clip("voice/summaries/" + line));
        mascot.Talk(then: "cheer");
    }

    private void Finish()
    {
        WayOn.Complete();
        continuePanel.Visible = true;
    }
}
