using System.Text.Json.Nodes;
using Tests.Workshop;
using Workshop;

namespace Tests.School;

/// <summary>The school with the project's own courses.</summary>
public sealed class OwnContentTest : SchoolTest
{
    protected override void WriteContent(string folder)
    {
        var bundle = Directory.CreateDirectory(Path.Combine(folder, "bundle")).FullName;
        using var publisher = new Publisher(Path.Combine(folder, "publisher"));
        var log = new StringWriter();
        Assert.True(new CoursesStep(new Sources(BuiltSchool.Content()), bundle, folder, publisher, log).Build(), log.ToString());
        foreach (var built in new DirectoryInfo(Path.Combine(folder, "school")).GetFileSystemInfos())
            Directory.Move(built.FullName, Path.Combine(folder, built.Name));
    }

    [Theory]
    [InlineData("10000000001", 0)]
    [InlineData("10000000002", 0)]
    [InlineData("10000000003", 2)]
    [InlineData("10000000004", 1)]
    [InlineData("10000000005", 1)]
    [InlineData("10000000006", 0)]
    [InlineData("10000000007", 12)]
    public async Task EverySampleChildHasItsCoursesAndWhatItStudied(string phone, int lessons)
    {
        var child = Child.Of(await LogIn(phone));
        var home = await Home(child);
        var old = home["old_vip_info"] as JsonArray ?? [];
        var packages = home["new_vip_info"] as JsonArray ?? [];
        var courses = packages.Concat(home["ai_vip_info"]!.AsArray()).Select(package => (int)package!["course"]!)
            .Concat(old.Select(package => (int)package!["id"]!)).Distinct().ToArray();
        Assert.True(courses.Length > 0 || home["free_course"] != null);

        var studied = 0;
        foreach (var course in courses)
        {
            var info = await Post($"{School.Api}/api/lesson/get_course_info/", child, new() { ["lessons_id"] = course });
            studied += info.Data["course_info"]!["zhangjie_info"]!.AsArray()
                .SelectMany(chapter => chapter!["world_info"]!.AsArray()).Count(lesson => (bool)lesson!["report_create"]!);
        }
        Assert.Equal(lessons, studied);
    }
}
