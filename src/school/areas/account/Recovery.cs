using System.Security.Cryptography;
using System.Text;

namespace School.Areas;

/// <summary>
/// Makes up for a store that was lost or set back, wholly or by its last moments: the child of this computer is taken in with all that
/// its app remembers, and accounts that were deleted on purpose stay deleted.
/// </summary>
sealed class Recovery(SchoolServer school) : Area(school)
{
    /// <summary>A digest of each deleted account. It lies beside the store, to outlive it.</summary>
    private string Departures => Path.Combine(School.Options.DataFolder, "departed.txt");

    /// <summary>On the disk before the account goes: else a power cut could bring it back.</summary>
    public void NoteDeparture(string user)
    {
        using var list = new FileStream(Departures, FileMode.Append);
        list.Write(Encoding.UTF8.GetBytes(Digest(user) + '\n'));
        list.Flush(flushToDisk: true);
    }

    /// <param name="isBehind">The store is an older copy: where it differs from the app, the app is right.</param>
    public void CatchUp(bool isBehind)
    {
        StoreFile.Shield(Departures);
        var departed = File.Exists(Departures) ? File.ReadLines(Departures).ToHashSet() : [];
        if (isBehind)
            foreach (var user in Store.Texts($"select id from users").Where(user => departed.Contains(Digest(user))))
                Store.Run($"delete from users where id = {user}");
        if (School.Options.Resident?.Invoke() is not { } child || departed.Contains(Digest(child.Id)))
            return;
        if (isBehind || !School.Area<Accounts>().Exists(child.Id) || HasLostPhone(child))
            TakeIn(child);
        else
            TakeWhatIsMissing(child);
    }

    /// <summary>Nobody gives up the last way to log in: an account without any has lost the number that its app knows.</summary>
    private bool HasLostPhone(Resident child) => child.Phone != "" && !School.Area<Accounts>().IsSignedUp(child.Id);

    private void TakeIn(Resident child)
    {
        var created = child.Created > 0 ? Math.Min(child.Created, Now) : Now;
        School.Area<Accounts>().Restore(child.Id, child.Phone, child.Token, created);
        School.Area<Devices>().Restore(child.Id, child.Login);
        School.Area<SampleChildren>().Enrol(child.Id, child.Phone);
        School.Area<Home>().Enrol(child.Id, created);
        foreach (var (field, value) in child.Profile.Where(told => told.Value != "" && !IsTaken(told.Key, told.Value)))
            School.Area<Profiles>().Set(child.Id, field, value);
        School.Area<Preferences>().Keep(child.Id, [.. child.Values.Select(static kept => (kept.Key, kept.Value))], created);
    }

    /// <summary>The app does not send again what was accepted once, so a lesson would stay unlearned here however often it is solved.</summary>
    private void TakeWhatIsMissing(Resident child)
    {
        var known = Store.Texts($"select key from preferences where user_id = {child.Id}").ToHashSet();
        var missing = child.Values.Where(kept => !known.Contains(kept.Key)).Select(static kept => (kept.Key, kept.Value)).ToList();
        School.Area<Preferences>().Keep(child.Id, missing, Now);
    }

    /// <summary>An identity that has an account by now stays there, as a phone number does.</summary>
    private bool IsTaken(string field, string value) =>
        field is SignIns.WeChat or SignIns.Huawei && School.Area<Profiles>().Holder(field, value) != null;

    private static string Digest(string user) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(user)));
}
