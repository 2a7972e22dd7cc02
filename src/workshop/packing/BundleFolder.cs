using System.Text.Json;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Bundles that lie together with a manifest, which is named like their folder.</summary>
static class BundleFolder
{
    /// <summary>The bundles of a rule, and last the manifest: of each its edition, and which others it needs.</summary>
    public static List<Parcel> Take(XElement folder, Sorter sorter)
    {
        var bundles = folder.Elements("Bundle").Select(rule => (Parcel: sorter.Take(rule), Needs: Needs(rule))).ToList();
        bundles.RemoveAll(each => each.Parcel.IsEmpty);
        if (bundles.Count == 0)
            return [];
        var entries = bundles.ToDictionary(
            each => each.Parcel.Name, each => new { Hash = each.Parcel.Edition, Dependencies = each.Needs });
        if (bundles.SelectMany(each => each.Needs).FirstOrDefault(name => !entries.ContainsKey(name)) is { } unknown)
            throw new ContentError($"bundles.xml: the folder {folder.Text("name")} has no bundle {unknown}");

        var manifest = new Parcel(folder.Text("name"), "texts");
        manifest.Add("texts/AssetBundleManifest", JsonSerializer.Serialize(entries));
        return [.. bundles.Select(each => each.Parcel), manifest];
    }

    static string[] Needs(XElement rule) => rule.Attribute("needs")?.Value.Split(' ') ?? [];
}
