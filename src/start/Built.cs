using Zuzu;

namespace Start;

/// <summary>What the workshop has built; it lies beside the program, or in build/ of the project.</summary>
public sealed class Built
{
    private readonly string folder;

    private Built(string folder) => this.folder = folder;

    /// <summary>The bundle that comes with the program.</summary>
    public string ShippedBundle => Path.Combine(folder, "shipped", "base");

    /// <summary>All scenes, pictures and sounds, those of every lesson too.</summary>
    public string WholeContent => Path.Combine(folder, "content", "base");

    public string School => Path.Combine(folder, "school");

    /// <summary>Settings for an app that shows this content and talks to some servers.</summary>
    public AppSettings SettingsFor(ServerOrigins servers, string dataFolder, Func<DateTimeOffset> now) => new()
    {
        DataFolder = Path.Combine(dataFolder, "app"),
        ShippedBundle = ShippedBundle,
        Servers = servers,
        PublisherKey = File.ReadAllText(Path.Combine(folder, "publisher.pem")),
        Now = now,
    };

    public static Built Find()
    {
        for (var above = AppContext.BaseDirectory; above != null; above = Path.GetDirectoryName(above))
            foreach (var folder in new[] { above, Path.Combine(above, "build") })
                if (File.Exists(Path.Combine(folder, "publisher.pem")))
                    return new Built(folder);
        throw new DirectoryNotFoundException("The content has not been built. ./run does that.");
    }
}
