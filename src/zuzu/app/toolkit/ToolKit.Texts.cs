using System.Text.RegularExpressions;

namespace Zuzu;

/// <content>Chinese numerals, and the rules for names and passwords.</content>
public static partial class ToolKit
{
    private const string Digits = "零一二三四五六七八九";

    /// <summary>The words behind a digit, from the ones upward.</summary>
    private static readonly string[] Places = ["", "十", "百", "千", "万", "十", "百", "千", "亿"];

    /// <summary>A digit, a small letter, a sign behind another character, a capital letter.</summary>
    private static readonly string[] PasswordNeeds = ["[0-9]", "[a-z]", "[!-~][^a-zA-Z0-9]", "[A-Z]"];

    /// <summary>The number of a lesson for an upright label; what the labels have no room for is "一".</summary>
    public static string NumberToChinese(int number) => number switch
    {
        >= 1 and <= 9 => $"{Digits[number]}",
        10 => "十",
        >= 11 and <= 19 => $"十\n{Digits[number - 10]}",
        >= 20 and <= 32 => "二\n十",
        _ => "一",
    };

    /// <summary>The character of a day of the week, 0 being Sunday.</summary>
    public static string NumberToChineseWeekDay(int number) => number is >= 0 and <= 6 ? $"{"日一二三四五六"[number]}" : "一";

    /// <summary>A number of at most nine digits in words: "12" is "十二".</summary>
    public static string GetCountRefundInfoInChanese(string inputNum)
    {
        if (inputNum == "10")
            return "十";
        var words = string.Concat(inputNum.Select((digit, i) => Digits[digit - '0'] + Places[inputNum.Length - 1 - i]));
        return words.Contains("十零") ? words.Replace("十零", "十") : words.Replace("一十", "十");
    }

    /// <summary>Whether a name is made of Chinese characters only.</summary>
    public static bool ChackName(string name) => name.All(letter => letter is >= '\u4E00' and <= '\u9FBB');

    public static bool ChackPassword(string password) => PasswordNeeds.All(need => Regex.IsMatch(password, need));

    /// <summary>How much room a text takes: 1 for a Latin letter, 2 for a Chinese one and for a question mark.</summary>
    public static int GetStringLength(string str) => str.Sum(letter => char.IsAscii(letter) && letter != '?' ? 1 : 2);

    public static bool StringIsNull(string? str) => string.IsNullOrEmpty(str);
}
