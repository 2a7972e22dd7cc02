using System.Diagnostics;
using Workshop;

var words = args.TakeWhile(word => !word.StartsWith("--")).ToArray();

switch (words)
{
    case ["build"]:
        return Build() ? 0 : 1;
    case ["look", .. var names] when names.Length > 0:
        return Build(inHaste: true) && Show(names) ? 0 : 1;
    case ["record", var model]:
        return Run("run", "--project", Path.Combine("src", "recorder"), "-c", "Release", "--property:Speaks=true", "--", model);
    default:
        Console.WriteLine("""
            workshop build [--out build/content] [--app Start.dll]
                makes the bundles out of content/; the app, if it is named, checks the scene files
            workshop look NAME... [--out build/content] [--to build/look.png]
                builds all but films, then draws pictures and puppets on one sheet. Names: ui/back, "ui/*", zuzu, zuzu:idle
            workshop record MODEL
                speaks each line that has no recording or another one; docs/sound.md says where the model can be had
            """);
        return 2;
}

string Option(string name, string usual) => args.SkipWhile(word => word != name).ElementAtOrDefault(1) ?? usual;

string Shelf() => Option("--out", Path.Combine("build", "content"));

bool Build(bool inHaste = false)
{
    var packages = new Packages(Path.Combine("build", "packages"));
    var content = new Sources("content");
    var art = new ReadyArt(packages);
    var inlays = new Inlays(art, content);
    using var publisher = new Publisher(Publisher.Home);
    IStep[] steps =
    [
        new SoundStep(Console.Out),
        new ArtStep(inlays),
        new ReadyArtStep(art, inlays),
        new PuppetStep(inlays),
        new FontStep(packages),
        new FilmStep(Path.Combine(Shelf(), "base")),
        new SceneStep("scenes", publisher),
        new SceneStep("templates", publisher),
        new CopyStep("timelines", ".xml"),
        new CopyStep("tables", ".csv"),
        new CopyStep("texts")
    ];
    var stock = Path.Combine("build", "stock");
    var bundle = new Bundle("base", content, Shelf(), steps, Console.Out)
    {
        Stock = Directory.Exists(stock) ? new(stock) : null,
        InHaste = inHaste,
    };
    return bundle.Build()
        & IsReadable()
        & new CoursesStep(content, Path.Combine(Shelf(), "base"), Path.Combine(Shelf(), ".."), publisher, Console.Out).Build();
}

bool IsReadable() => Option("--app", "") is not { Length: > 0 } app || Run(app, "--check", Path.Combine(Shelf(), "base")) == 0;

int Run(params string[] command)
{
    using var program = Process.Start("dotnet", command);
    program.WaitForExit();
    return program.ExitCode;
}

bool Show(string[] names)
{
    var file = Option("--to", Path.Combine("build", "look.png"));
    try
    {
        var look = new Look(Path.Combine(Shelf(), "base"));
        foreach (var name in names)
            look.Add(name);
        look.Save(file);
        Console.WriteLine(file);
        return true;
    }
    catch (ContentError error)
    {
        Console.WriteLine(error.Message);
        return false;
    }
}
