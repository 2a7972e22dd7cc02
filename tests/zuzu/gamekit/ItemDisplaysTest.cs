using Stage;
using Tests.Stage;

namespace Tests.Zuzu.GameKit;

public class ItemDisplaysTest : KitTest
{
    [Fact]
    public void What_is_shown_follows_the_selection_and_the_counter()
    {
        Engine.Current.Library.Add(new TextShelf(("templates/part.xml", """
            <Object name="part">
              <Label name="Selected"><With><ShowLevelInfo text="{0}"/></With></Label>
              <Label name="Second"><With><ShowLevelInfo text="{0}" contextMode="ByNumber" number="1102"/></With></Label>
              <Picture name="Bar"><With><SetImageFillFromCounter gameItemType="Level" counter="Progress" contextMode="ByNumber" number="1102"/></With></Picture>
            </Object>
            """)));
        var lesson = Open(Lesson(11, Part(1), Part(2)));
        Frames(2);
        var page = Engine.Current.Library.Template("part").Copy();
        Frames(1);
        Assert.Equal(("1101", "1102", 0), Shown());

        Game.Levels.SelectNext();
        PartOf(lesson, 1102).Progress = 0.5f;
        Frames(1);

        Assert.Equal(("1102", "1102", 0.5f), Shown());

        (string, string, float) Shown() =>
            (page.Find<Label>("Selected")!.Text, page.Find<Label>("Second")!.Text, page.Find<Picture>("Bar")!.Amount);
    }
}
