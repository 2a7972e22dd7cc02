namespace Zuzu;

/// <summary>Whom parents can ask about the race.</summary>
/// <param name="type">The title under which the contact is shown.</param>
/// <param name="wx_code">The path of its code's picture.</param>
public record struct TeacherWechat(string type, string wx_name, string wx_code)
{
    public static TeacherWechat Nobody => new("", "", "");
}
