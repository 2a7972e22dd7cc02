using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using Stage;

namespace Workshop;

/// <summary>Makes what the school serves out of the courses and the finished base bundle; see docs/courses.md.</summary>
/// <param name="content">What people wrote.</param>
/// <param name="bundle">The folder of the base bundle.</param>
/// <param name="build">Where `school/`, `shipped/` and `publisher.pem` go.</param>
/// <param name="publisher">Signs the scripts.</param>
/// <param name="log">Hears what was done and what is still lacking.</param>
public sealed class CoursesStep(Sources content, string bundle, string build, Publisher publisher, TextWriter log)
{
    readonly string school = Path.Combine(build, "school");
    readonly string shipped = Path.Combine(build, "shipped");

    int packed;
    int unchanged;

    /// <summary>Says whether the school can be served; what it still lacks is only named in the log.</summary>
    public bool Build()
    {
        try
        {
            Make();
            return true;
        }
        catch (ContentError error)
        {
            log.WriteLine(error.Message);
            return false;
        }
    }

    void Make()
    {
        var courses = CourseReader.Read(content);
        var lessons = courses.SelectMany(course => course.Everything).DistinctBy(lesson => lesson.Id).ToList();
        var media = new Media(bundle, Path.Combine(school, "pictures"));

        var worldData = PutWorldData(lessons, media);
        var configuration = PutBundles(lessons);
        PutWords(configuration);
        PutPageFiles();
        PutJson("courses.json", Catalogue.Of(courses, media, worldData));
        Files.Put(Path.Combine(build, "publisher.pem"), Encoding.ASCII.GetBytes(publisher.PublicKey));
        media.RemoveOthers();

        log.WriteLine($"school: {courses.Count} courses, {lessons.Count} lessons; {packed} bundles packed, {unchanged} unchanged");
        foreach (var course in courses)
            NameLacks($"the course {course.Name}", course.Files);
        foreach (var lesson in lessons)
        {
            NameLacks($"lesson {lesson.Id}, {lesson.Name},", lesson.Files);
            NameWrongEnds(lesson);
        }
    }

    string PutWorldData(IEnumerable<Lesson> lessons, Media media)
    {
        var text = JsonSerializer.SerializeToUtf8Bytes(WorldData.Of(lessons, media), Json.Plain);
        var number = $"{Edition.Of(text)}";
        var folder = Path.Combine(school, "pictures", "upload", "world_data");
        Files.Put(Path.Combine(folder, $"{number}.json"), text);
        var archive = new Parcel(number, Parcel.Archive);
        archive.Add($"{number}.json", text);
        Pack(archive, Path.Combine(folder, number));
        Files.Keep(folder, new HashSet<string> { number, $"{number}.json" });

        var copy = new Parcel("world_data", "texts");
        copy.Add("texts/world_data", text);
        copy.Describe("texts/world_data");
        Pack(copy, Path.Combine(shipped, "Android", "world_data"));
        return $"/upload/world_data/{number}.json";
    }

    /// <summary>Packs all bundles and gives the edition of the configuration, which lists the others.</summary>
    int PutBundles(IEnumerable<Lesson> lessons)
    {
        var rules = Xml.Load(Path.Combine(content.Folder, "bundles.xml"));
        var sorter = new Sorter(bundle, publisher);
        var scenes = Rule(rules, "SceneBundle");
        var parcels = rules.Elements("Bundle").Select(sorter.Take)
            .Concat(lessons.SelectMany(
                lesson => lesson.Parts,
                (lesson, part) => sorter.TakeScene(scenes, part.Scene, lesson.IsFirst)))
            .Where(parcel => !parcel.IsEmpty)
            .ToList();

        var configuration = new Parcel("Csvs/androidconfig", "tables");
        sorter.Fill(configuration, Rule(rules, "Configuration"));

        var downloads = Path.Combine(school, "download", "Android");
        PutLooseFiles(rules, sorter, downloads);
        foreach (var parcel in parcels)
            Pack(parcel, Path.Combine(downloads, parcel.Name));
        var addresses = rules.Elements("Address").Select(rule => (rule.Text("name"), rule.Text("to")));
        configuration.Add("tables/ABConfig.csv", Tables.Bundles(parcels, downloads, addresses));
        configuration.Add("tables/AndroidAbMd5.csv", Tables.Versions(parcels, downloads));
        configuration.Describe("");
        Pack(configuration, Path.Combine(downloads, configuration.Name));
        Files.Keep(downloads, parcels.Select(parcel => parcel.Name).ToHashSet());

        foreach (var parcel in parcels.Where(parcel => parcel.Kind is "scripts" or "page" or "data").Append(configuration))
            Pack(parcel, Path.Combine(shipped, "Android", parcel.Name));
        Pack(sorter.TakeRest(), Path.Combine(shipped, "base"));
        return configuration.Edition;
    }

    /// <summary>What no table lists: whoever wants it knows its address.</summary>
    void PutLooseFiles(XElement rules, Sorter sorter, string downloads)
    {
        foreach (var parcel in rules.Elements("Shipped").Select(sorter.Copy).Where(parcel => !parcel.IsEmpty))
            Pack(parcel, Path.Combine(shipped, "BuildABs", parcel.Name));
        foreach (var folder in rules.Elements("Folder"))
            foreach (var parcel in BundleFolder.Take(folder, sorter))
                Pack(parcel, Path.Combine(downloads, folder.Text("name"), parcel.Name));
        foreach (var table in rules.Elements("Table").Where(rule => File.Exists(Path.Combine(bundle, rule.Text("from")))))
        {
            var written = File.ReadAllBytes(Path.Combine(bundle, table.Text("from")));
            Files.Put(Path.Combine(downloads, table.Text("name")), Tables.Finish(table.Text("from"), written));
        }
    }

    static XElement Rule(XElement rules, string name) =>
        rules.Element(name) ?? throw new ContentError($"bundles.xml needs <{name}>");

    /// <summary>Copies for the school's web pages what they share with the app.</summary>
    void PutPageFiles()
    {
        var wanted = Xml.Load(Path.Combine(content.Folder, "bundles.xml")).Elements("Pages").Elements("Copy")
            .Select(copy => copy.Text("from")).ToList();
        foreach (var file in Directory.EnumerateFiles(bundle, "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(bundle, file).Replace('\\', '/');
            if (wanted.Exists(start => path.StartsWith(start, StringComparison.Ordinal)))
                Files.Put(Path.Combine(school, "pages", path), File.ReadAllBytes(file));
        }
    }

    void PutWords(int configuration)
    {
        var words = new JsonObject { ["ConfigVersions"] = $"{configuration}" };
        var lines = File.ReadLines(Path.Combine(content.Folder, "words.txt"));
        foreach (var line in lines.Where(line => line.Trim() is not ("" or ['#', ..])))
        {
            var at = line.IndexOf('=');
            if (at < 0)
                throw new ContentError($"words.txt: write it like this: name = text, not \"{line}\"");
            words[line[..at].Trim()] = line[(at + 1)..].Trim();
        }
        PutJson("words.json", words);
    }

    void PutJson(string name, object value) =>
        Files.Put(Path.Combine(school, name), JsonSerializer.SerializeToUtf8Bytes(value, Json.Spacious));

    void Pack(Parcel parcel, string file)
    {
        if (parcel.Pack(file))
            packed++;
        else
            unchanged++;
    }

    /// <summary>The last ordinary part and the last challenge have to show an end screen, and no other part may.</summary>
    void NameWrongEnds(Lesson lesson)
    {
        var ends = new[] { lesson.Parts.TakeWhile(part => !part.IsSummary).Last(), lesson.Parts[^1] };
        foreach (var part in lesson.Parts.Where(part => !part.IsSummary))
        {
            var scene = Path.Combine(bundle, "scenes", $"{part.Scene}.xml");
            if (!File.Exists(scene) || File.ReadAllText(scene).Contains("\"lesson/LastPart\"") == ends.Contains(part))
                continue;
            log.WriteLine($"  lesson {lesson.Id}, {lesson.Name}, " + (ends.Contains(part)
                ? $"has no end: {part.Scene} does not use lesson/LastPart"
                : $"ends too early: {part.Scene} uses lesson/LastPart, and more follows"));
        }
    }

    void NameLacks(string what, IEnumerable<string> files)
    {
        var lacks = files.Distinct().Where(file => !File.Exists(Path.Combine(bundle, file))).ToList();
        if (lacks.Count > 0)
            log.WriteLine($"  {what} still lacks {string.Join(", ", lacks)}");
    }
}
