using Workshop;

var words = args.TakeWhile(word => !word.StartsWith("--")).ToArray();
var shelf = args.SkipWhile(word => word != "--out").ElementAtOrDefault(1) ?? Path.Combine("build", "content");

switch (words)
{
    case ["build"]:
        return Build() ? 0 : 1;
    default:
        Console.WriteLine("""
            workshop build [--out build/content]   makes the bundles out of content/
            """);
        return 2;
}

bool Build()
{
    var packages = new Packages(Path.Combine("build", "packages"));
    var art = new ReadyArt(packages);
    IStep[] steps =
    [
        new ArtStep(art),
        new ReadyArtStep(art),
        new PuppetStep(art),
        new FontStep(packages),
        new CopyStep("scenes", ".xml"),
        new CopyStep("templates", ".xml"),
        new CopyStep("timelines", ".xml"),
        new CopyStep("tables", ".csv"),
        new CopyStep("texts")
    ];
    var content = new Sources("content");
    using var publisher = new Publisher(Publisher.Home);
    return new Bundle("base", content, shelf, steps, Console.Out).Build()
        & new CoursesStep(content, Path.Combine(shelf, "base"), Path.Combine(shelf, ".."), publisher, Console.Out).Build();
}
