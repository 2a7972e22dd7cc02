using System.Text;

namespace Workshop;

/// <summary>Configuration tables in the form in which the app reads them.</summary>
static class Tables
{
    /// <summary>The table that says which bundles there are and which of them the app fetches at its start.</summary>
    /// <param name="addresses">Further rows, which name a web address instead of a bundle.</param>
    public static byte[] Bundles(IEnumerable<Parcel> parcels, string folder, IEnumerable<(string Name, string To)> addresses) => Table(
        "AbId,AbName,AbPath,ABSCIndex,ABSCName,AbPriority,AbVersion,AbLastVersion,AbSize,AbDepend,AbType",
        parcels.Select((parcel, index) =>
            $"{index + 1},{parcel.Name},{parcel.Name},0,,{(parcel.IsForStart ? -1 : 0)},"
            + $"{parcel.Edition},-1,{Size(parcel, folder)},,0")
        .Concat(addresses.Select(address => $"0,{address.To},{address.Name},0,,0,0,-1,0,,0")));

    /// <summary>The table by which the app knows whether it has the newest edition of a bundle.</summary>
    public static byte[] Versions(IEnumerable<Parcel> parcels, string folder) => Table(
        "AbPath,AbVersion,AbSize,AbLastVersion",
        parcels.Select(parcel => $"{parcel.Name},{parcel.Edition},{Size(parcel, folder)},-1"));

    /// <summary>The app wants CR LF between the lines and none at the end, and takes the first line for the heading.</summary>
    public static byte[] Finish(string name, byte[] written)
    {
        var lines = Encoding.UTF8.GetString(written).TrimStart('\uFEFF').Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        if (lines is not [['#', ..], ..])
            throw new ContentError($"{name}: the first line names the columns and begins with #");
        return Encoding.UTF8.GetBytes(string.Join("\r\n", lines));
    }

    static byte[] Table(string columns, IEnumerable<string> rows) =>
        Encoding.UTF8.GetBytes(string.Join("\r\n", rows.Prepend("#" + columns)));

    static long Size(Parcel parcel, string folder) => new FileInfo(Path.Combine(folder, parcel.Name)).Length;
}
