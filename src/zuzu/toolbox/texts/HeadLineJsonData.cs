using Stage;

namespace Zuzu;

/// <summary>The table of headlines among the app's texts.</summary>
public static class HeadLineJsonData
{
    public const string BASE_JSON_READ_PATH = "Json/";

    public static List<HeadLine> list_HeadLine = [];
    public static bool isRead;

    /// <summary>Reads it, unless that was done.</summary>
    public static void init()
    {
        if (!isRead)
            ReadLJson();
    }

    /// <summary>Reads it; the list stays as it is when there is none.</summary>
    public static void ReadLJson()
    {
        const string Table = BASE_JSON_READ_PATH + "tb_HeadLine";
        isRead = true;
        if (Engine.Current.Library.Text(Table + ".json") is { } text)
            list_HeadLine = JsonData.Read<List<HeadLine>>(text) ?? [];
        else
            Log.Info("没有找到JSON文件：" + Table);
    }
}
