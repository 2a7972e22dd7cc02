using Stage;

namespace Zuzu;

/// <summary>For the gallery, which may be opened without the app's start: fetches a word of the school.</summary>
public sealed class AfterWord : Component
{
    public readonly Signal Came = new();

    public string word = "";

    protected override void OnFirstFrame() => DataManager.Instance.GetWord(_ => Came.Raise(), word);
}
