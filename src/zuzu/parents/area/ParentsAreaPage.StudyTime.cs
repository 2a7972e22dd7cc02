namespace Zuzu;

public sealed partial class ParentsAreaPage
{
    public void InitStudyTime()
    {
    }
}
