using System.Text;
using Stage;

namespace Zuzu;

/// <content>The answers log: what the child does in lessons and pages, for those who make them better.</content>
public partial class DataManager
{
    private readonly Journal<AnswersData> answers = new("allAnswersDatas");

    public static string LogPath => Path.Combine(ZuzuApp.Settings.DataFolder, "AnswersLog");

    /// <summary>Adds an entry to the log.</summary>
    public void SaveAnswersError(string levelnum, string testName, string value, AnswersType logtype)
    {
        var now = Clock.Now;
        answers.Open(LogPath);
        answers.BelongTo(Global.userInfo.UID);
        answers.Add(new()
        {
            LogType = logtype,
            LevelNum = $"{CourseNumber}*{levelnum}",
            AnswersName = testName,
            AnswersValue = value,
            TriggerTime = now.DateTime.Ticks,
            TriggerUtcTime = now.UtcTicks,
            TriggerDevice = idfa,
        });
    }

    /// <summary>Notes that the app has started, or is looked at again.</summary>
    public void InsertFirstLog() => Run(delayedSave("99", "", "", AnswersType.init));

    /// <summary>Sends the usage records and the answers log.</summary>
    public void PostUserLogNew()
    {
        UORMgr.Instance.PostUserLogNew();
        answers.Open(LogPath);
        answers.BelongTo(Global.userInfo.UID);
        if (Global.userInfo.UID != "")
            answers.Upload((entries, answered) => Nimbo_WebRequest.Instance.Post(
                Http.uploadAnswersLog, Form(JsonData.Write(entries)), request => answered(request.Succeeded)));
    }

    private static int CourseNumber => HomeCourseDataManger.Instance.curr_class_type == 2
        ? ToolKit.GetBookId(Global.userInfo.StudyStage) : Global.userInfo.CurrentClassId;

    private IEnumerator<Wait> delayedSave(string levelnum, string testName, string value, AnswersType logtype)
    {
        yield return Wait.FrameEnd;
        SaveAnswersError(levelnum, testName, value, logtype);
    }

    private static MultipartFormDataContent Form(string log) => new()
    {
        { new StringContent(Global.userInfo.UID), "user_id" },
        { new ByteArrayContent(Encoding.UTF8.GetBytes(log)), "file", "file.dat" },
    };
}
