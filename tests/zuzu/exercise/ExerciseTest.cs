using System.Text.Json.Nodes;
using Stage;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Plays an exercise by itself, with hands that wait until it is their turn.</summary>
public abstract class ExerciseTest : AppTest
{
    protected static UIMenuControl Hud => UIMenuControl.Inst!;

    /// <summary>How many lamps are on.</summary>
    protected static int Lamps => Hud.Object.All<global::Stage.Picture>().Count(picture => picture.Object is { Name: "Lit", Visible: true } lamp && lamp.Parent!.Visible);

    /// <summary>The wrong answers that were written down, by what they are called.</summary>
    protected static string[] Mistakes =>
        [.. JsonNode.Parse(File.ReadAllText(DataManager.LogPath))!["allAnswersDatas"]!.AsArray()
            .Where(entry => (int)entry!["LogType"]! == (int)AnswersType.error).Select(entry => (string)entry!["AnswersName"]!)];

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
            Tap("UIMenuControl/Btn_Submit");
    }
}
