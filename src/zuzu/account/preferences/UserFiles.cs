using Stage;

namespace Zuzu;

/// <summary>
/// The user's values on disk: all of them in one file, and beside it what the server has not accepted yet, with the id
/// of the user that both belong to. Of a user who has left, only the second one stays.
/// </summary>
internal sealed class UserFiles(string path, bool onlyLook = false)
{
    public const string Name = "__data";

    private readonly KeptFile all = new(path, onlyLook);
    private readonly KeptFile unsent = new(path + ".unsent", onlyLook);
    private string? owner;

    /// <param name="UserId">The user that both files belong to.</param>
    /// <param name="Complete">The server's copy was taken over at least once.</param>
    /// <param name="Values">What the server has not accepted yet.</param>
    /// <param name="Guessed">Which of them were written before the server's copy was there: it counts more.</param>
    internal sealed record Unsent(string UserId, bool Complete, Dictionary<string, string> Values, HashSet<string> Guessed);

    /// <summary>What the files hold for a user; nothing where they belong to another.</summary>
    public (Dictionary<string, string> Values, Unsent Unsent) Read(string userId)
    {
        var known = ReadUnsent();
        if (known?.UserId != userId)
        {
            var left = Waiting(userId).Read(JsonData.Read<Unsent>) ?? new(userId, Complete: false, [], []);
            return (new(left.Values), left with { Complete = false });
        }

        var kept = all.Read(ParseValues);
        var values = kept ?? [];
        foreach (var (key, value) in known.Values)
            values[key] = value;
        return (values, known with { Complete = known.Complete && kept != null });
    }

    /// <summary>Writes what is unsent first, so that a stop in between loses nothing of it.</summary>
    public void Write(Dictionary<string, string> values, Unsent fresh)
    {
        owner ??= ReadUnsent()?.UserId;
        if (owner != fresh.UserId)
            PutAway();
        unsent.Write(JsonData.Write(fresh));
        if (owner != fresh.UserId)
            Waiting(fresh.UserId).Delete();
        owner = fresh.UserId;
        all.Write($"\uFEFF{JsonData.Write(values)}\n");
    }

    /// <summary>Makes room for another user: what this one has not sent yet waits until it is back, and all else goes.</summary>
    public void PutAway()
    {
        if (ReadUnsent() is { } left)
            LetWait(left);
        all.Delete();
        unsent.Delete();
        owner = null;
    }

    /// <summary>The server has accepted what a user had sent before it left.</summary>
    public void Settle(string userId, Dictionary<string, string> accepted)
    {
        if (Waiting(userId).Read(JsonData.Read<Unsent>) is { } left)
            LetWait(left with { Values = left.Values.Except(accepted).ToDictionary() });
    }

    private void LetWait(Unsent left)
    {
        if (left.Values.Count > 0)
            Waiting(left.UserId).Write(JsonData.Write(left));
        else
            Waiting(left.UserId).Delete();
    }

    private KeptFile Waiting(string userId) => new(Belongings.Waiting(path, userId), onlyLook);

    private Unsent? ReadUnsent() => unsent.Read(JsonData.Read<Unsent>);

    private static Dictionary<string, string>? ParseValues(string text) =>
        JsonData.Parse(text.Split('\n')[0]) is { IsObject: true } values ? values.Texts : null;
}
