using Zuzu;

namespace Tests.Zuzu.Lesson;

/// <summary>Takes every picture, and remembers for whom.</summary>
internal sealed class StandInSharing : ISharing
{
    public List<ShareTarget> Targets { get; } = [];

    public void PolicyAgreed() { }

    public void Picture(string file, ShareTarget target, Action<bool> done)
    {
        Targets.Add(target);
        done(File.Exists(file));
    }

    public void Text(string text, ShareTarget target, Action<bool> done) => done(false);

    public void Page(ShareContent page, ShareTarget target, Action<bool> done) => done(false);
}
