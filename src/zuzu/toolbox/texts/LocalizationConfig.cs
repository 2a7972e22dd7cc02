namespace Zuzu;

/// <summary>A text in simplified and in traditional characters.</summary>
public sealed class LocalizationConfig
{
    public int ID { get; set; }
    public string str_Key { get; set; } = "";
    public string zh_CN { get; set; } = "";
    public string zh_TW { get; set; } = "";
}
