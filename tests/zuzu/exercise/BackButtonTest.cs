using Zuzu;

namespace Tests.Zuzu.Exercise;

public sealed class BackButtonTest : ExerciseTest
{
    [Theory]
    [InlineData("1", true)]
    [InlineData("2", false)]
    public void InAChapterTestTheScriptTakesThePlaceOfThePage(string tests, bool isTest)
    {
        OpenInLesson("gallery/exercises/Balloons");
        var course = $$"""{"id":{{CurrentPackage.Id}},"type":0,"zx_order":"3","gsw_order":"","review":"{{tests}}"}""";
        HomeCourseDataManger.Instance.SetCurrClassInit(0, JsonData.Parse(course)!, isbuy: false, null);
        var script = Scenes.Make("Script");
        script.Visible = false;
        script.Add<Nimbo_LuaBehaviour2>();
        var page = Scenes.Make("Buttons");
        Find("Page/Btn_Out").Copy(Scenes.Enter(new("Corner"), page)).Visible = true;
        Assert.Equal((isTest, !isTest), (script.Visible, page.Visible));
    }
}
