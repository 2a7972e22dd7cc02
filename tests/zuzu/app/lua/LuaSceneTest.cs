/*
 * Puts scripted objects into a running scene and checks when their functions run, what they can
 * see and when they are refused. Place signs a script as the workshop would and hands it to
 * PlaceAsWritten, which makes the object; the signature test calls the latter directly with a
 * damaged text. Scripts report through the log, whose lines are collected in a list that Notes
 * returns and empties, so each check sees only what came since the last one.
 */
using System.Security;
using System.Security.Cryptography;
using System.Xml.Linq;
using Stage;
using Tests.App;
using Tests.Stage;
using Workshop;
using Zuzu;

namespace Tests.Zuzu.App;

/// <summary>Objects of a scene that behave as their script says.</summary>
public sealed class LuaSceneTest : AppTest
{
    /// <summary>
    /// Defines a global function for every step, which logs the step and the object's name. The
    /// name is looked up when the step runs, not when the script is loaded.
    /// </summary>
    private const string Diary = """
        local function note(step) return function() CS.U.Log(step .. ' ' .. self.Object.Name) end end
        for _, step in ipairs { 'awake', 'onenable', 'start', 'fixedupdate', 'update', 'lateupdate', 'ondisable', 'ondestroy' } do
            _ENV[step] = note(step)
        end
        """;

    private readonly List<string> notes = [];

    public LuaSceneTest() => Open("gallery/Keypad");

    [Fact]
    public void The_functions_of_a_script_are_the_steps_of_its_object()
    {
        var hut = Place("hut", Diary);
        // Both steps run while the component is being added, before any frame.
        Assert.Equal(["awake hut", "onenable hut"], Notes());
        Frames(1);
        // Fixed steps are filtered out, so the test doesn't depend on how many fall into one
        // frame.
        Assert.Equal(["start hut", "update hut", "lateupdate hut"], Notes().Where(note => note != "fixedupdate hut"));
        hut.Visible = false;
        Frames(1);
        Assert.Equal(["ondisable hut"], Notes());
        hut.Visible = true;
        hut.Remove();
        Frames(3);
        // Removing a visible object disables it before it is destroyed. Only the last two notes
        // count here.
        Assert.Equal(["ondisable hut", "ondestroy hut"], Notes()[^2..]);
    }

    [Fact]
    public void Scripts_keep_their_names_to_themselves()
    {
        // Two updates take the first count from 1 to 3. The second script never sets a count and
        // must see nil, not the other's value.
        Place("first", "count = 1 function update() count = count + 1 self.Object.Name = 'first ' .. count end");
        Place("second", "function update() self.Object.Name = 'second ' .. tostring(count) end");
        Frames(2);
        Assert.NotNull(Engine.Scenes.Find("first 3"));
        Assert.NotNull(Engine.Scenes.Find("second nil"));
    }

    [Fact]
    public void A_script_gets_what_the_scene_hands_to_it()
    {
        var sign = Engine.Scenes.Make("sign");
        sign.Add<Label>();
        // A type asks for that component of the object, no type gives the object itself. The sign
        // has no picture and "nothing" has no value, so both are nil and the text is "sign" +
        // "nil" + "nil".
        Place("hut", "text.Text = thing.Name .. tostring(nothing) .. tostring(picture)",
            new() { name = "text", value = sign, type = ObjType.Text },
            new() { name = "thing", value = sign },
            new() { name = "nothing" },
            new() { name = "picture", value = sign, type = ObjType.Image });
        Assert.Equal("signnilnil", sign.Get<Label>()!.Text);
    }

    [Fact]
    public void A_script_with_an_error_does_nothing_at_all()
    {
        // The error comes after both functions have been defined, so they exist and still must not
        // be called.
        Place("hut", "function awake() CS.U.Log('awake') end function update() CS.U.Log('update') end error('no roof')");
        Frames(2);
        Assert.Equal("chunk:1: no roof", Assert.Single(Errors).Message);
        Errors.Clear();
        Assert.Empty(Notes());
    }

    /// <summary>
    /// The first row damages the signature's mark, the second changes the script and keeps its
    /// signature.
    /// </summary>
    [Theory]
    [InlineData("--signed", "--")]
    [InlineData("ours", "theirs")]
    public void A_script_that_the_workshop_has_not_signed_is_not_run(string was, string becomes)
    {
        PlaceAsWritten("hut", Signed("CS.U.Log('ours')").Replace(was, becomes));
        Frames(2);
        Assert.Equal(1, Errors.RemoveAll(static error => error is CryptographicException));
        Assert.Empty(Notes());
    }

    [Fact]
    public void No_event_of_a_scene_runs_a_text()
    {
        // The button carries the manager itself, so the operation would be within reach; the
        // template has to be refused on loading, before any click.
        Engine.Library.Add(new TextShelf(("templates/trap.xml", """<Button clicked="@:setLua(x = 1)"><With><LuaManager/></With></Button>""")));
        Assert.Contains("no operation 'setLua'", Assert.Throws<SceneFileException>(() => Engine.Library.Template("trap")).Message);
    }

    /// <summary>The text as a scene gives it to its component after the workshop has had the file.</summary>
    private static string Signed(string script)
    {
        using var publisher = new Publisher(Publisher.Home);
        // The script is wrapped in a one-element scene because the signing works on scene texts.
        // Escaping keeps its quotes and angle brackets from ending the attribute.
        var scene = SceneStep.SignScripts($"""<Script LuaScriptText="{SecurityElement.Escape(script)}"/>""", publisher);
        // The signed attribute holds line breaks as a backslash and an n, which are turned back
        // into real ones here.
        return XElement.Parse(scene).Attribute("LuaScriptText")!.Value.Replace("\\n", "\n");
    }

    private void Frames(int count) => Wait(count * Clock.FrameStep);

    private SceneObject Place(string name, string script, params Injection[] injections) => PlaceAsWritten(name, Signed(script), injections);

    private SceneObject PlaceAsWritten(string name, string script, params Injection[] injections)
    {
        // Listening has to begin before the component is added, or the notes of awake and onenable
        // would be missed.
        Engine.Logged.Set(entry => notes.Add(entry.Text));
        var place = Engine.Scenes.Make(name);
        place.Add(new Nimbo_LuaBehaviour2 { luaFile = "any", LuaScriptText = script, injections = [.. injections] });
        return place;
    }

    private List<string> Notes()
    {
        Engine.TakePosted();
        // Copied before the list is cleared, otherwise the caller would get an empty one.
        var found = notes.ToList();
        notes.Clear();
        return found;
    }
}
