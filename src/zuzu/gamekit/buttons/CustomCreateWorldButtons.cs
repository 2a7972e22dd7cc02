namespace Zuzu;

/// <summary>A button for each lesson of the selected chapter.</summary>
public class CustomCreateWorldButtons : CreateGameItemButtons<WorldButton, World>
{
    protected override IEnumerable<int> Numbers => HomeCourseDataManger.Instance.SeleScetionWorldIds;
}
