/*
 * Appends each message as one dated line to feedback.txt in the data folder, after checking that
 * the sender's account exists and that the text is not too long.
 */
using System.Globalization;

namespace School.Areas;

/// <summary>What parents have to say, in a file for whoever runs the school. It names no account.</summary>
sealed class Feedback(SchoolServer school) : Area(school)
{
    private const int Longest = 2000;

    public override void Open(Doors doors) => doors.Account.Post("/user/index/feedback", Who.Anyone, Keep);

    private Answer Keep(Call call)
    {
        if (!School.Area<Accounts>().Exists(call.Need("id")))
            throw Refusal.Unknown("这个账号");
        var content = call.Need("content");
        if (content.Length > Longest)
            return new Answer(301, $"反馈最多写{Longest}个字");
        // Line breaks become spaces before control characters are dropped, otherwise the words
        // around a break would run together. A message thus cannot spread over several lines.
        var line = string.Concat(content.ReplaceLineEndings(" ").Where(static letter => !char.IsControl(letter)));
        var date = School.Clock.Now.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        File.AppendAllLines(Path.Combine(School.Options.DataFolder, "feedback.txt"), [$"{date}  {line}"]);
        return Answer.Done;
    }
}
