using System.Text.Json;

namespace Zuzu;

/// <summary>Says of each bundle of a folder which others it needs, and by a hash what it holds.</summary>
public sealed class AssetBundleManifest
{
    private readonly Dictionary<string, Entry> entries;

    public AssetBundleManifest(ContentBundle bundle) => entries = JsonSerializer.Deserialize<Dictionary<string, Entry>>(
        bundle.Read("texts/AssetBundleManifest") ?? throw new InvalidDataException($"'{bundle.Name}' is no manifest")) ?? [];

    public IEnumerable<string> Bundles => entries.Keys;

    /// <summary>0 for a bundle that is not listed.</summary>
    public int HashOf(string bundle) => entries.GetValueOrDefault(bundle)?.Hash ?? 0;

    /// <summary>What a bundle needs, from the last listed to the first, and then the bundle itself.</summary>
    public List<string> InLoadingOrder(string bundle) =>
        [.. Enumerable.Reverse(entries.GetValueOrDefault(bundle)?.Dependencies ?? []), bundle];

    private sealed record Entry(int Hash, string[]? Dependencies);
}
