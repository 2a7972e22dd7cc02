namespace Zuzu;

/// <summary>What a lesson needs on the device, by its record.</summary>
internal static class LessonFiles
{
    private const string IsChallenge = "1";

    /// <summary>Older packages have no recordings.</summary>
    private const int OlderPackage = 2;

    private const int GuessedSize = 1_000_000;

    /// <summary>The bundles of the lesson's own parts.</summary>
    public static List<LessonFile> Parts(WorldInfo lesson, LevelAbType kind) =>
    [
        .. (lesson.levelsData?.Items ?? [])
            .Where(part => part.Text("leveltype") == IsChallenge == (kind == LevelAbType.Monster))
            .Select(part => part.Text("firstscenename"))
            .Where(scene => scene != "")
            .Select(Md5Manager.Instance.GetAbMd5Config).OfType<AbMd5Config>().Distinct()
            .Select(Bundle),
    ];

    /// <summary>What it shares with others: the scripts of its stage, and the recordings of teacher and child.</summary>
    public static IEnumerable<LessonFile> Shared(WorldInfo lesson)
    {
        if (Md5Manager.Instance.GetAbMd5Config(GetWorldBundleName(lesson)) is { } scripts)
            yield return Bundle(scripts);
        if (Global.userInfo.CurrentClassType == OlderPackage)
            yield break;
        var record = lesson.worldData;
        (string Path, int? Size)[] recordings =
        [
            (record.Text("voice1_file"), record.Int("guide_voice_size")),
            (record.Text("voice2_file"), record.Int("exercise_voice_size")),
            (HomeCourseDataManger.Instance.GetWorld_Info(record.Int("id"))?.Text("voice_speak") ?? "", null),
        ];
        foreach (var (path, size) in recordings)
            if (path != "" && ABManager.SoundFile(path) is { } file)
                yield return new(file, size ?? GuessedSize, () => ABManager.FetchSound(Http.PicPrefix + path, file)) { IsExtra = size == null };
    }

    /// <summary>The bundle with the scripts of the lesson's stage.</summary>
    public static string GetWorldBundleName(WorldInfo lesson) => lesson.price_id is 27 or 1 ? "luadata_1a" : "luadata_2a";

    private static LessonFile Bundle(AbMd5Config row) =>
        new(Md5Manager.Instance.GetAbFullPath(row), row.AbSize, () => ABManager.Fetch(row), row);
}
