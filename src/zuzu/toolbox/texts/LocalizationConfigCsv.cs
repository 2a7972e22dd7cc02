/*
 * Loads the questions into AllConfigs and configDics. OnCreated either reads the local table or
 * calls InitInfo, which leads through LoadTxt to UwrTex. Its answer goes to LoadConfig, or on an
 * error to TryAgain, which starts Retry and so UwrTex once more. UwrTex_Count is shared by failed
 * requests and empty tables, so both use up the same retries.
 */
using Stage;

namespace Zuzu;

/// <summary>Fetches a table of questions: six times from the download host, then once from the second address.</summary>
public sealed class LocalizationConfigCsv : SingleFramework<LocalizationConfigCsv>
{
    public const string AbMd5ConfigPath = "LocalizationConfigCSV.csv";

    private const string _abPath = "/Android/";
    private const int Retries = 6;
    private const double SecondsToRetry = 1;

    /// <summary>Read <see cref="csvTable"/>, a path below "texts/", and fetch nothing.</summary>
    public bool isTest_LoadLocalCSV;

    public string csvTable = "toolbox/questions.csv";

    /// <summary>Called once, when the table has rows.</summary>
    public Action? InitCallback { get; set; }

    /// <summary>The retries that were used.</summary>
    public int UwrTex_Count { get; private set; }

    public List<PK_QuestionAttribute> AllConfigs { get; private set; } = [];
    public Dictionary<int, PK_QuestionAttribute> configDics { get; } = [];

    public string ConfigPath => _abPath + "Csvs/";
    public string Folderpath => ZuzuApp.Settings.DataFolder + "/";
    public string GetConfigPath => Http.downloadUrl2 + ConfigPath;
    public string GetConfigPath3 => Http.downloadUrl3 + ConfigPath;

    public PK_QuestionAttribute? GetQuestionAttributeByID(int _ID) => configDics.GetValueOrDefault(_ID);

    public void InitInfo()
    {
        Directory.CreateDirectory(Folderpath);
        // Gives a new call the full number of retries.
        UwrTex_Count = 0;
        LoadTxt();
    }

    public void LoadTxt()
    {
        // Without a network no attempt is made and no retry is started; LoadTxt must be called
        // again.
        if (ZuzuApp.Settings.Network() == NetworkKind.None)
            ErrorUI.Instance.SetMsg(ErrorCode.NoNetwork, force: true);
        else
            UwrTex(GetConfigPath + AbMd5ConfigPath);
    }

    /// <summary>One attempt.</summary>
    public void UwrTex(string fullpath)
    {
        // The notice of slowness appears only while there are no questions to work with.
        if (configDics.Count == 0)
            ErrorUI.Instance.SetMsg(ErrorCode.QuestionsSlow, force: false);
        Nimbo_WebRequest.Instance.Get(fullpath, request =>
        {
            // Comes before the check for removal, so that the notice is called off even when this
            // component is gone.
            ErrorUI.Instance.CallOffMsgTip(ErrorCode.QuestionsSlow);
            if (Removed)
                return;
            if (request.Error == "")
                LoadConfig(CsvParser.DoParseByFileContent<PK_QuestionAttribute>(request.Text));
            else
                TryAgain(fullpath, ErrorCode.QuestionsUnreachable);
        });
    }

    public void LoadConfig(List<PK_QuestionAttribute> rows)
    {
        AllConfigs = rows;
        // Of two rows with one ID the last counts here, while AllConfigs keeps both. Rows from an
        // earlier load stay unless their ID comes again.
        foreach (var row in rows)
            configDics[row.ID] = row;
        // Looks at the dictionary, not at the new rows: an empty answer after a good one starts no
        // retry.
        if (configDics.Count == 0)
        {
            TryAgain(GetConfigPath + AbMd5ConfigPath, ErrorCode.NoQuestions);
            return;
        }
        InitCallback?.Invoke();
        // Forgotten after the call, so a later load does not call it again.
        InitCallback = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (isTest_LoadLocalCSV)
            LoadConfig(TextTable.Rows<PK_QuestionAttribute>(csvTable));
        else
            InitInfo();
    }

    private void TryAgain(string address, int code)
    {
        // Retries 1 to 5 repeat the address, which with the first attempt makes six; the sixth
        // goes to GetConfigPath3. If that fails too, the count is no longer below 6, and the error
        // is shown only when no questions are held.
        if (UwrTex_Count < Retries)
            Engine.Start(Retry(++UwrTex_Count == Retries ? GetConfigPath3 + AbMd5ConfigPath : address), this);
        else if (configDics.Count == 0)
            ErrorUI.Instance.SetMsg(code, force: true);
    }

    private IEnumerator<Wait> Retry(string address)
    {
        yield return Wait.RealSeconds(SecondsToRetry);
        UwrTex(address);
    }
}
