using System.Text;
using Stage;

namespace Zuzu;

/// <content>The answers log: what the child does in lessons and pages, for those who make them better.</content>
public partial class DataManager
{
    private readonly Journal<AnswersData> journal = new("allAnswersDatas");

    public static string LogPath => Path.Combine(ZuzuApp.Settings.DataFolder, "AnswersLog");

    /// <summary>The server has the whole log.</summary>
    internal bool AnswersAreSent => Answers.Records.Count == 0;

    /// <summary>That of the child who is here.</summary>
    private Journal<AnswersData> Answers
    {
        get
        {
            journal.Open(LogPath);
            journal.BelongTo(Global.userInfo.UID);
            return journal;
        }
    }

    /// <summary>Adds an entry to the log.</summary>
    public void SaveAnswersError(string levelnum, string testName, string value, AnswersType logtype)
    {
        var now = Clock.Now;
        Answers.Add(new()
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
        if (MayPost)
            Answers.Upload((entries, answered) => Nimbo_WebRequest.Instance.Post(
                Http.uploadAnswersLog, Form(JsonData.Write(entries)), request => answered(request.Succeeded)));
    }

    /// <summary>
    /// Sends a text file in the user's name. Without the file, a user or a network nothing is sent and nobody called.
    /// </summary>
    public void PostFile(string filePath, string postUrl, Action<WebRequest>? callAction)
    {
        if (MayPost && File.Exists(filePath))
            Nimbo_WebRequest.Instance.Post(postUrl, Form(File.ReadAllText(filePath)), callAction);
    }

    private static bool MayPost => Global.userInfo.UID != "" && ZuzuApp.Settings.Network() != NetworkKind.None;

    private static int CourseNumber => HomeCourseDataManger.Instance.curr_class_type == CourseType.OldPackage
        ? ToolKit.GetBookId(HomeCourseDataManger.Instance.CurrentStage) : Global.userInfo.CurrentClassId;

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
