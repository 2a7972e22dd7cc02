using Stage;

namespace Zuzu;

/// <summary>Records what users do with the app, and sends it to the server in batches.</summary>
public class UORMgr : SingleFramework<UORMgr>
{
    private const int Batch = 20;

    private readonly Journal<UserOperationRecord> journal = new("user_operation_records");
    private bool isInit;

    /// <summary>The server's number for this device; 0 until it is registered.</summary>
    public int user_server_record_device_id { get; private set; }

    // the server's numbers for this version and this channel, and for all others
    public int app_version_id { get; private set; }
    public int app_market_id { get; private set; }
    public Dictionary<string, int> AllV { get; private set; } = [];
    public Dictionary<string, int> AllM { get; private set; } = [];

    private static string DeviceFile => Path.Combine(ZuzuApp.Settings.DataFolder, "UOPFilePath");

    public UORMgr() => isSetDontDestoryOnLoad = true;

    public void AddOperation(OperationId operation_id)
    {
        var record = new UserOperationRecord
        {
            user_id = Global.userInfo.UID,
            user_server_record_device_id = user_server_record_device_id,
            operation_type_id = (int)operation_id,
            operation_time = (int)NetTimeManager.Instance.UnixNow,
            app_version_id = app_version_id,
            app_market_id = app_market_id,
            user_register_duration = int.TryParse(Global.userInfo.Create_Time, out var created) ? created : 0,
        };
        DescribeUser(record);
        journal.Add(record);
        if (journal.Records.Count > Batch)
            PostUserLogNew();
    }

    /// <summary>Drops what is held about an account that is no more.</summary>
    public void Forget(string user)
    {
        journal.Records.RemoveAll(record => record.user_id == user);
        journal.Save();
    }

    /// <summary>Sends what is held; it stays until the server has it.</summary>
    public void PostUserLogNew()
    {
        if (journal.IsOpen)
            journal.Upload((records, answered) => Engine.Start(
                ToolKit.PostObjHttp(Http.uploadUOR, records, request => answered(request.Succeeded)), this));
    }

    /// <summary>Takes the numbers of versions and channels from the server's configuration, once.</summary>
    public void SaveVRID()
    {
        if (AllV.Count > 0 || DataManager.Instance.operationConfigure?.Get("data") is not { } configuration)
            return;
        AllV = Numbers(configuration.Get("version"), "number");
        AllM = Numbers(configuration.Get("register_channel"), "name");
    }

    /// <summary>Finds the numbers of this version and channel, also for the records held.</summary>
    public void CheckData()
    {
        if (DataManager.Instance.operationConfigure?.Get("data") == null)
            return;
        SaveVRID();
        var channel = Global.market == "appstore" && DataManager.Instance.IsSmallApp ? "appstore1" : Global.market;
        app_version_id = AllV.GetValueOrDefault(Global.version, app_version_id);
        app_market_id = AllM.GetValueOrDefault(channel, app_market_id);
        foreach (var record in journal.Records.Where(record => record.app_market_id == 0))
        {
            (record.app_version_id, record.app_market_id) = (app_version_id, app_market_id);
            DescribeUser(record);
        }
    }

    public override void Init()
    {
        CheckData();
        MeetDevice();
        isInit = true;
    }

    protected override void OnFocus(bool gained)
    {
        if (!isInit)
            return;
        if (gained && !journal.IsOpen)
            MeetDevice();
        AddOperation(gained ? OperationId.obtainFocus : OperationId.loseFocus);
    }

    protected override void OnQuit() => AddOperation(OperationId.quitApp);

    /// <summary>Recalls how the server knows this device, or introduces it.</summary>
    private void MeetDevice()
    {
        if (SafeFile.ReadText(DeviceFile) is { } known && Recognise(known))
            return;
        Engine.Start(ToolKit.PostHttp(Http.get_server_record_device, [], request =>
        {
            if (journal.IsOpen || request.Status is < 200 or > 299 || !Recognise(request.Text))
                return;
            SafeFile.Write(DeviceFile, request.Text);
            AddOperation(OperationId.newDevice);
        }, true), this);
    }

    private bool Recognise(string reply)
    {
        if (JsonData.Parse(reply)?.Get("data") is not { } device || !IsPlainName(device.Text("device_code")))
            return false;
        user_server_record_device_id = device.Int("id");
        foreach (var record in journal.Records.Where(record => record.user_server_record_device_id == 0))
            record.user_server_record_device_id = user_server_record_device_id;
        journal.Open(Path.Combine(ZuzuApp.Settings.DataFolder, "operations", device.Text("device_code")));
        return true;
    }

    /// <summary>The server names the file; it may not lead anywhere else.</summary>
    private static bool IsPlainName(string name) => name != "" && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_');

    private void DescribeUser(UserOperationRecord record)
    {
        record.user_version_id = AllV.GetValueOrDefault(Global.userInfo.AppV, UserOperationRecord.UnknownVersion);
        record.user_market_id = AllM.GetValueOrDefault(Global.userInfo.MChannel, UserOperationRecord.UnknownMarket);
    }

    private static Dictionary<string, int> Numbers(JsonData? list, string name) =>
        (list?.Items ?? []).GroupBy(entry => entry.Text(name)).ToDictionary(same => same.Key, same => same.First().Int("id"));
}
