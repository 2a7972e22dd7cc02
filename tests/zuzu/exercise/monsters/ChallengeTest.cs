using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Plays an exercise of the gallery as a part of a lesson.</summary>
public abstract class ChallengeTest : ExerciseTest
{
    protected const string Settlement = "Page/GameOver/Dialog";

    protected static int Ends => Records.Count(static record => record.What == AnswersType.end);

    protected void Submit() => Answer("");

    /// <summary>Types without submitting, each key when it is the child's turn.</summary>
    protected void Keys(string keys)
    {
        foreach (var key in keys)
        {
            MyTurn();
            Tap($"{Hud.Trans_NumKeyboard}/{(key == '<' ? "Delete" : key)}");
        }
    }

    /// <summary>Something is shown: by the finger, or while the child looks on.</summary>
    protected void Help()
    {
        MyTurn();
        Tap("UIMenuControl/Btn_Help");
        Assert.True(Hud.Trans_GuideFinger.Showing || Hud.IsMasked);
        MyTurn();
    }

    /// <summary>Fills the slots of a group in order: a digit is the pile that a piece comes from, a dot skips a slot.</summary>
    protected void Lay(string board, int group, string piles)
    {
        var manager = Get<AtWillDragManager>(board);
        var slots = manager.TransDragTargetGroup.Children[group].Children;
        foreach (var (pile, slot) in piles.Zip(slots).Where(static move => move.First != '.'))
            Move(manager.TransTemplateGroup.Children[pile - '0'], slot);
    }

    /// <summary>Drags whatever lies on top at one place to another.</summary>
    protected void Move(SceneObject from, SceneObject to)
    {
        MyTurn();
        Visit.Hand.Drag(from.ScreenAt, to.ScreenAt);
        Wait(0.4);
    }

    protected string Written(string path) =>
        string.Concat(Find(path).All<Field>(hidden: false).Select(static field => field.Text is "" ? "_" : field.Text));
}
