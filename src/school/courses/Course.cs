using System.Text.Json.Nodes;

namespace School;

/// <summary>A course as the workshop describes it, with the lessons in the order of the class.</summary>
sealed record Course(JsonObject Entry, JsonObject Opening, Lesson[] Lessons, bool Sample)
{
    public JsonObject Info { get; } = Entry["lessons_info"]!.AsObject();

    public int Id { get; } = (int)Entry["lessons_info"]!["id"]!;
    public int Type { get; } = (int)Entry["type"]!;
    public int PriceId { get; } = (int)Entry["lessons_info"]!["price_id"]!;

    /// <summary>The player number in the progress keys of this course, as in "P618.L301.HS".</summary>
    public int Player => Type != OldPackage ? Id : PriceId switch { 27 => 3, 44 => 2, _ => 0 };

    /// <summary>The name of a lesson in the lists of lessons whose report was made.</summary>
    public string ReportKey(Lesson lesson) =>
        Type != OldPackage ? $"{Id}#{lesson.Number}" : PriceId == 1 ? $"{lesson.Number}" : $"{PriceId}*{lesson.Number}";

    /// <summary>The worlds of a chapter in its order, those included that give no points.</summary>
    public static IEnumerable<int> WorldsOf(JsonObject chapter) =>
        ((string)chapter["worldids"]!).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse);

    public const int OldPackage = 2;
    public const int FreeCourse = 3;
}
