using Stage;

namespace Zuzu;

/// <summary>An open bundle (A) and the version (V) that it was opened at.</summary>
public sealed record AssetBundleData(int V, Shelf A);
