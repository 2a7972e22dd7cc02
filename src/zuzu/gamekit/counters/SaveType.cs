/*
 * Amount compares these only with None: whatever else is set means stored.
 */
namespace Zuzu;

public enum SaveType
{
    None = 0,
    Always = 1,
}
