using Stage;

namespace Zuzu;

/// <summary>Finds the lines that an exercise speaks: first in the lesson's own list, then in that of the exercise.</summary>
internal static class LineList
{
    /// <summary>"key.0", "key.1" and so on, as many as there are.</summary>
    public static List<Clip> All(string own, string common, string key)
    {
        var found = new List<Clip>();
        while (Find(own, common, $"{key}.{found.Count}") is { } line)
            found.Add(line);
        return found;
    }

    /// <summary>Gives the things around an exercise their tips, unless its scene has set them.</summary>
    public static void Fill(UIBtnControl setUp, string own, string common)
    {
        if (setUp.GameTipsTalk.Count == 0)
            setUp.GameTipsTalk = [.. All(own, common, nameof(setUp.GameTipsTalk)).Select(line => Talk(line, setUp))];
        if (setUp.ErrorTipAudio == null && Find(own, common, nameof(setUp.ErrorTipAudio)) is { } help)
            setUp.ErrorTipAudio = Talk(help, setUp);
    }

    private static AudioTalk Talk(Clip line, UIBtnControl setUp) => new() { audioClipTips = line, talkNpc = setUp.talknpc };

    private static Clip? Find(string own, string common, string key)
    {
        var library = Engine.Current.Library;
        return new[] { own, common }.Select(list => $"voice/{list}/{key}").Where(library.HasClip).Select(library.Clip).FirstOrDefault();
    }
}
