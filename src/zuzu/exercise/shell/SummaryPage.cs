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
        Engine.Start(Speak());
    }

    private void Finish()
    {
        WayOn.Complete();
        continuePanel.Visible = true;
    }

    private IEnumerator<Wait> Speak()
    {
        var words = Library.Clip("voice/summaries/" + line);
        this.Say(words);
        mascot.Play("talk", loop: true);
        yield return Wait.RealSeconds(words.Length);
        mascot.Play("cheer", loop: true);
    }
}
