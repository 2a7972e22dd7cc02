namespace Workshop;

/// <summary>The fonts that every computer shows alike.</summary>
public sealed class FontStep(Packages packages) : IStep
{
    static readonly Package texts = new("@expo-google-fonts/noto-sans-sc", "0.4.3");
    static readonly Package titles = new("@expo-google-fonts/zcool-kuaile", "0.4.2");

    public IEnumerable<Job> Plan(Sources sources) =>
    [
        Take(texts, "500Medium/NotoSansSC_500Medium.ttf", "noto-sans-sc-500"),
        Take(texts, "700Bold/NotoSansSC_700Bold.ttf", "noto-sans-sc-700"),
        Take(texts, "900Black/NotoSansSC_900Black.ttf", "noto-sans-sc-900"),
        Take(titles, "400Regular/ZCOOLKuaiLe_400Regular.ttf", "zcool-kuaile")
    ];

    Job Take(Package package, string file, string name) =>
        new($"fonts/{name}", Fingerprint.Of(package.Version, file), output =>
        {
            var home = packages.Get(package);
            output.Copy(Path.Combine(home, file), $"fonts/{name}.ttf");
            output.Notice = File.ReadAllText(Path.Combine(home, "LICENSE_FONT"));
        });
}
