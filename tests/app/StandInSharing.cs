using Zuzu;

namespace Tests.App;

/// <summary>Notes where pictures are shared to.</summary>
public sealed class StandInSharing : ISharing
{
    public List<ShareTarget> Pictures { get; } = [];
    public List<ShareContent> Pages { get; } = [];
    public bool Works { get; set; } = true;

    public void PolicyAgreed() { }

    public void Picture(string file, ShareTarget target, Action<bool> done)
    {
        Assert.True(File.Exists(file));
        Pictures.Add(target);
        done(Works);
    }

    public void Text(string text, ShareTarget target, Action<bool> done) => done(Works);

    public void Page(ShareContent page, ShareTarget target, Action<bool> done)
    {
        Pages.Add(page);
        done(Works);
    }
}
