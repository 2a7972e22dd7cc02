using System.Text.Json.Nodes;
using System.Xml.Linq;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Plays an exercise by itself, with hands that wait until it is their turn.</summary>
public abstract class ExerciseTest : SampleChildTest
{
    private const double LongestPart = 1200;

    /// <summary>The scenes of all parts of all lessons but the summaries; a test with a case for each sees later ones too.</summary>
    public static TheoryData<string> Parts =>
    [
        .. Directory.GetFiles(Path.Combine(Home, "content", "courses")).SelectMany(static file => XElement.Load(file).Descendants())
            .Select(static part => (string?)part.Attribute("scene")).OfType<string>().Distinct()
            .Where(static scene => !scene.EndsWith("_Summary", StringComparison.Ordinal)),
    ];

    protected static UIMenuControl Hud => UIMenuControl.Inst!;

    /// <summary>Who plays.</summary>
    protected virtual Pupil Child => new(Visit.Hand);

    /// <summary>What follows a lesson's last part is there; a part that brings nothing new has no settlement before it.</summary>
    protected static bool IsAtTheEnd =>
        NewOverUI.isSimpleShow() || NewOverAwarkUI.isSimpleShow() || NewContinuePanel.isSimpleShow();

    /// <summary>How many lamps are on.</summary>
    protected static int Lamps => Hud.Object.All<global::Stage.Picture>().Count(picture => picture.Object is { Name: "Lit", Visible: true } lamp && lamp.Parent!.Visible);

    /// <summary>The wrong answers that were written down, by what they are called.</summary>
    protected static string[] Mistakes =>
        [.. Records.Where(static record => record.What == AnswersType.error).Select(static record => record.Name)];

    /// <summary>The same, each with what the child gave.</summary>
    protected static (string Name, string Value)[] MistakesWithValues =>
        [.. Log.Where(static entry => (int)entry["LogType"]! == (int)AnswersType.error)
            .Select(static entry => ((string)entry["AnswersName"]!, (string)entry["AnswersValue"]!))];

    /// <summary>The records of tasks, mistakes and visits since the answers log was last sent to the school.</summary>
    protected static IEnumerable<(AnswersType What, string Name)> Records => Log
        .Select(static entry => ((AnswersType)(int)entry["LogType"]!, (string)entry["AnswersName"]!))
        .Where(static record => record.Item1 is not (AnswersType.startToPage or AnswersType.endToPage));

    private static IEnumerable<JsonNode> Log => !File.Exists(DataManager.LogPath) ? []
        : JsonNode.Parse(File.ReadAllText(DataManager.LogPath))!["allAnswersDatas"]!.AsArray().OfType<JsonNode>();

    /// <summary>Opens an exercise as the first part of a lesson, so that mistakes are written down. The child has met the help buttons before.</summary>
    protected void OpenInLesson(string scene) =>
        OpenLesson(scene, $$"""{"number":1,"leveltype":0,"scoretarget":3,"firstscenename":"{{scene}}"}""");

    /// <summary>The same in a lesson of several parts, written as the school writes them.</summary>
    protected void OpenLesson(string scene, string parts)
    {
        Open("gallery/Keypad");
        PreferencesFactory.SetInt("isOverHelpGuide", 1);
        MainManager.Instance.ManualInitialization(true);
        Visit.App.Engine.Library.Template("GameScope_New").Copy();
        var lesson = new WorldInfo(JsonData.Parse($$"""
            {"id":1,"number":1,"price_id":1,"storyname":"","all_levels":[{{parts}}]}
            """)!);
        DataManager.Instance.WorldsData_ById[1] = lesson;
        DataManager.Instance.InitGameData(1, lesson, 57, isComplete: false, classtype: 0);
        Visit.App.Engine.Scenes.Load(scene);
        Arrive(scene);
        SkipStory();
    }

    /// <summary>Goes straight to the exercise of a part that begins with a story.</summary>
    protected void SkipStory()
    {
        if (Sees("Story/Skip"))
            Tap("Story/Skip");
    }

    /// <inheritdoc cref="Pupil.MyTurn"/>
    protected void MyTurn()
    {
        SkipStory();
        Child.MyTurn();
    }

    /// <inheritdoc cref="Pupil.Answer(string)"/>
    protected void Answer(string digits) => Child.Answer(digits);

    /// <summary>Lets the solvers play what the scene shows, panel after panel, up to the settlement; all lamps must be on then.</summary>
    protected void Solve()
    {
        var (scene, child) = (Scenes.Active.Name, Child);
        var settlement = Scenes.First<GameOver>()!.Find("Dialog")!;
        var (lit, lamps, quiet) = (0, 0, 0);
        Visit.Hand.AfterFrame += CountLamps;
        for (var end = Clock.RealTime + LongestPart; !settlement.Showing && !IsAtTheEnd && Scenes.Active.Name == scene; Wait(0.1))
        {
            Assert.True(Clock.RealTime < end, $"{scene} is not solved in {LongestPart} s");
            quiet = UIMenuControl.Inst is { IsMasked: true } ? 0 : quiet + 1;
            if (quiet > 2 && !child.IsLed())
                Solver.GoOn(Scenes, child);
        }
        Visit.Hand.AfterFrame -= CountLamps;
        Assert.True(lit == lamps, $"{scene} ends with {lit} of {lamps} lamps");

        void CountLamps()
        {
            if (Scenes.Active.Name == scene && UIMenuControl.Inst?.uiBtnCtrl is { } wishes)
                (lit, lamps) = (Lamps, wishes.TaskCount);
        }
    }

    /// <summary>Presses the help button, and sees the finger come to some objects, one after another, and go again.</summary>
    protected void HelpLeadsTo(params string[] paths)
    {
        const float near = 40;
        MyTurn();
        var places = Array.ConvertAll(paths, path => Find(path).ScreenAt);
        var finger = Hud.Trans_GuideFinger;
        Tap("UIMenuControl/Btn_Help");
        foreach (var place in places)
            Visit.Hand.WaitFor(() => finger.Showing && (finger.ScreenAt - place).Length() < near, 5);
        WaitFor(() => !finger.Showing);
    }

    /// <summary>Drags a piece from its waiting place to a grid, both counted from 0.</summary>
    protected void Carry(string board, int piece, int grid) =>
        Carry(Find($"{board}/Image_Wait").Children[piece].Children[0], Find($"{board}/Image_Grid").Children[grid]);

    protected void Carry(SceneObject piece, SceneObject grid) => Child.Carry(piece, grid);
}
