/*
 * One row of the table that HeadLineJsonData reads from JSON.
 */
namespace Zuzu;

public sealed class HeadLine
{
    public string titleName = "";
    public string describeText = "";
}
