namespace Zuzu;

/// <summary>The addresses of what came with the program.</summary>
public static class GeneralVariable
{
    public static string PackageAssetsPath => $"file://{ZuzuApp.Settings.ShippedFolder}/";

    /// <summary>The folder of the bundles among it.</summary>
    public static string AssetBundlePath => PackageAssetsPath + "BuildABs/";
}
