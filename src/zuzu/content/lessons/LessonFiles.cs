namespace Zuzu;

/// <summary>What a lesson needs on the device, by its record.</summary>
internal static class LessonFiles
{
    private const string IsChallenge = "1";

    private const int GuessedSize = 1_000_000;

    /// <summary>The bundles of the lesson's own parts.</summary>
    public static List<LessonFile> Parts(JsonData? levels, LevelAbType kind) =>
    [
        .. (levels?.Items ?? [])
            .Where(part => part.Text("leveltype") == IsChallenge == (kind == LevelAbType.Monster))
            .Select(part => part.Text("firstscenename"))
            .Where(scene => scene != "")
            .Select(Md5Manager.Instance.GetAbMd5Config).OfType<AbMd5Config>().Distinct()
            .Select(Bundle),
    ];

    /// <summary>What it shares with others: the scripts of its stage, and the recordings of teacher and child.</summary>
    public static IEnumerable<LessonFile> Shared(JsonData record)
    {
        if (Md5Manager.Instance.GetAbMd5Config(GetWorldBundleName(record)) is { } scripts)
            yield return Bundle(scripts);
        if (Global.userInfo.CurrentClassType == CourseType.OldPackage)
            yield break;
        (string Path, int? Size)[] recordings =
        [
            (record.Text("voice1_file"), record.Int("guide_voice_size")),
            (record.Text("voice2_file"), record.Int("exercise_voice_size")),
            (HomeCourseDataManger.Instance.GetWorld_Info(record.Int("id"))?.Text("voice_speak") ?? "", null),
        ];
        foreach (var (path, size) in recordings)
            if (Recording(new() { resUrl = path, size = size ?? GuessedSize }) is { } file)
                yield return file with { IsExtra = size == null };
    }

    /// <summary>The bundle with the scripts of the lesson's stage.</summary>
    public static string GetWorldBundleName(JsonData record) =>
        record.Int("price_id") is PriceId.Preschool or PriceId.FirstGrade ? "luadata_1a" : "luadata_2a";

    /// <summary>Null when it has no path, or one that leads out of the cache.</summary>
    public static LessonFile? Recording(ResourceData sound) => ABManager.SoundFile(sound.resUrl) is { } file
        ? new(file, sound.size, () => ABManager.FetchSound(Http.PicPrefix + sound.resUrl, file)) { Recording = sound }
        : null;

    public static LessonFile Bundle(AbMd5Config row) =>
        new(Md5Manager.Instance.GetAbFullPath(row), row.AbSize, () => ABManager.Fetch(row), row);
}
