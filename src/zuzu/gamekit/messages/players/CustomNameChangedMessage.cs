/*
 * Carries the name before and after the change; either may be null, so listeners have to allow for
 * no name.
 */
namespace Zuzu;

/// <summary>The player got another name.</summary>
public class CustomNameChangedMessage(string? newName, string? oldName) : BaseMessage
{
    public string? NewName = newName;
    public string? OldName = oldName;

    public override string ToString() => $"New Name {NewName}, Old Name {OldName}";
}
