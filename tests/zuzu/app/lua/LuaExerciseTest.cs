/*
 * Plays a whole exercise whose rules are a Lua script inside a scene. The scene text and the
 * script are joined, signed, put on a shelf of the engine's library and loaded like any other
 * scene. The test then presses the buttons and reads the label, one wrong answer included, up to
 * the score that the settlement stores.
 */
using Stage;
using Tests.Stage;
using Tests.Zuzu.GameKit;
using Zuzu;

namespace Tests.Zuzu.App;

/// <summary>An exercise without a line of C#, from its first task to the settlement.</summary>
public sealed class LuaExerciseTest : KitTest
{
    /// <summary>
    /// The injected names sum, less and more are the globals the script works with; each value
    /// points to the object of that name below the behaviour.
    /// </summary>
    private const string Scene = """
        <Scene name="Sums">
          <Use template="lesson/Part"/>
          <Nimbo_LuaBehaviour name="Exercise" anchor="stretch" luaFile="Sums/sums">
            <Set field="injections">
              <Item name="sum" value="@Sum" type="Text"/>
              <Item name="less" value="@3" type="Button"/>
              <Item name="more" value="@4" type="Button"/>
            </Set>
            <Label name="Sum"/>
            <Button name="3" size="200,200" at="-200,0"/>
            <Button name="4" size="200,200" at="200,0"/>
          </Nimbo_LuaBehaviour>
        </Scene>
        """;

    /// <summary>
    /// The right answer is always task + 2, that is 3 and then 4. A wrong one costs a point and
    /// leaves the task as it is; when task reaches 3 the game is over and nothing more is asked.
    /// </summary>
    private const string Rules = """
        local task = 1

        local function ask() sum.Text = task .. " + 2" end

        local function answer(number)
            if number ~= task + 2 then
                LevelManager:AddWrongAnswer("sum " .. task)
                return
            end
            task = task + 1
            self:OnSendRight(task == 3, true)
            if task == 3 then LevelManager:GameOver(true, 0) else ask() end
        end

        function start()
            less.Clicked:Add(function() answer(3) end)
            more.Clicked:Add(function() answer(4) end)
            ask()
        end
        """;

    [Fact]
    public void A_script_leads_through_its_tasks_to_the_settlement()
    {
        var part = PartOf(Open(Lesson(1, Part(1), Part(2))), 101);
        Game.Levels.Selected = part;
        // The script goes in before the signing, so that the signature is made for the text that
        // will run.
        var scene = Signed(Scene.Replace("luaFile=", $"luaScriptText=\"{Escape(Rules)}\" luaFile="));
        Engine.Current.Library.Add(new TextShelf(("scenes/Sums.xml", scene)));
        Engine.Current.Scenes.Load("Sums");
        Frames(5);
        Assert.Equal("1 + 2", Text());

        // 4 is wrong for 1 + 2, so a point is lost and the question stays.
        Press("4");
        Assert.Equal((1, "1 + 2"), (LevelManager.Instance!.LostPoint, Text()));
        Press("3");
        Assert.Equal("2 + 2", Text());
        Press("4");
        Frames(5);
        // One wrong answer was given, so the score is one below the target.
        Assert.Equal(part.scoretarget - 1, part.HighScore);
    }

    /// <summary>
    /// An XML reader turns plain line breaks in an attribute into blanks; written as character
    /// references they survive.
    /// </summary>
    private static string Escape(string script) => System.Security.SecurityElement.Escape(script).Replace("\n", "&#10;");

    private static string Text() => Engine.Current.Scenes.FindPath("Exercise/Sum")!.Get<Label>()!.Text;

    private void Press(string button)
    {
        // Raises the click directly, without a pointer, then gives the scene two frames to react.
        Engine.Current.Scenes.FindPath($"Exercise/{button}")!.Get<Button>()!.Clicked.Raise();
        Frames(2);
    }
}
