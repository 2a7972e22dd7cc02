using System.Text.Json.Nodes;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Plays an exercise by itself, with hands that wait until it is their turn.</summary>
public abstract class ExerciseTest : SampleChildTest
{
    protected static UIMenuControl Hud => UIMenuControl.Inst!;

    /// <summary>How many lamps are on.</summary>
    protected static int Lamps => Hud.Object.All<global::Stage.Picture>().Count(picture => picture.Object is { Name: "Lit", Visible: true } lamp && lamp.Parent!.Visible);

    /// <summary>The wrong answers that were written down, by what they are called.</summary>
    protected static string[] Mistakes =>
        [.. Records.Where(static record => record.What == AnswersType.error).Select(static record => record.Name)];

    /// <summary>The records of tasks, mistakes and visits since the answers log was last sent to the school.</summary>
    protected static IEnumerable<(AnswersType What, string Name)> Records => !File.Exists(DataManager.LogPath) ? []
        : JsonNode.Parse(File.ReadAllText(DataManager.LogPath))!["allAnswersDatas"]!.AsArray()
            .Select(static entry => ((AnswersType)(int)entry!["LogType"]!, (string)entry["AnswersName"]!))
            .Where(static record => record.Item1 is not (AnswersType.startToPage or AnswersType.endToPage));

    /// <summary>Opens an exercise as the first part of a lesson, so that mistakes are written down. The child has met the help buttons before.</summary>
    protected void OpenInLesson(string scene)
    {
        Open("gallery/Keypad");
        PreferencesFactory.SetInt("isOverHelpGuide", 1);
        MainManager.Instance.ManualInitialization(true);
        Visit.App.Engine.Library.Template("GameScope_New").Copy();
        var lesson = new WorldInfo(JsonData.Parse($$"""
            {"id":1,"number":1,"price_id":1,"storyname":"","all_levels":[{"number":1,"leveltype":0,"scoretarget":3,"firstscenename":"{{scene}}"}]}
            """)!);
        DataManager.Instance.InitGameData(1, lesson, 57, isComplete: false, classtype: 0);
        Visit.App.Engine.Scenes.Load(scene);
        WaitFor(() => Visit.App.Engine.Scenes.Active.Name == scene);
    }

    /// <summary>Listens until the child may act.</summary>
    protected void MyTurn()
    {
        Visit.Hand.AfterFrame = ListenForVoices;
        do
        {
            Wait(0.1);
            WaitFor(() => !Hud.IsMasked);
            Wait(0.1);
        }
        while (Hud.IsMasked);
    }

    /// <summary>Types digits when it is the child's turn, and submits if the exercise has a button for it.</summary>
    protected void Answer(string digits)
    {
        MyTurn();
        foreach (var digit in digits)
            Tap($"UIMenuControl/NumKeyboard/{digit}");
        if (Hud.Btn_Submit.Object.Showing)
            Tap(Hud.Btn_Submit.Object.ToString());
    }

    /// <summary>Nobody understands two voices at once.</summary>
    protected void ListenForVoices()
    {
        var voices = Scenes.All<SoundSource>().Where(static source => source.IsPlaying)
            .Select(static source => source.Clip?.Name ?? "").Where(static name => name.StartsWith("voice/", StringComparison.Ordinal)).ToList();
        if (voices.Count > 1 && !Errors.Exists(error => error.Message == Together()))
            Errors.Add(new InvalidOperationException(Together()));

        string Together() => string.Join(" talks at the same time as ", voices);
    }

    /// <summary>Drags a piece from its waiting place to a grid, both counted from 0.</summary>
    protected void Carry(string board, int piece, int grid) =>
        Carry(Find($"{board}/Image_Wait").Children[piece].Children[0], Find($"{board}/Image_Grid").Children[grid]);

    protected void Carry(SceneObject piece, SceneObject grid)
    {
        MyTurn();
        Drag($"{piece}", $"{grid}");
        Wait(0.5);
    }

    protected SceneObject Find(string path) => Scenes.FindPath(path)!;
}
