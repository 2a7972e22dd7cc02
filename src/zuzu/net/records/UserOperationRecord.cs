namespace Zuzu;

/// <summary>One thing that a user did with the app.</summary>
public class UserOperationRecord
{
    public const int UnknownVersion = 172;
    public const int UnknownMarket = 38;

    public string user_id = "";
    public int user_server_record_device_id;
    public int operation_type_id;
    public int operation_time;
    public int app_version_id = UnknownVersion;
    public int user_version_id = UnknownVersion;
    public int user_register_duration;
    public int app_market_id = UnknownMarket;
    public int user_market_id = UnknownMarket;
}
