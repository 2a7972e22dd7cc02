using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>One fruit of a row is asked for by its place. The fruits are named 1, 2, 3 … from the left.</summary>
public abstract class FruitPicking<T> : Exercise<T> where T : FruitPicking<T>, new()
{
    private const double SlideSeconds = 1;

    /// <summary>What it says itself; the lines "audios" if the scene sets none.</summary>
    public List<Clip> audios = [];

    [Child("")] private SoundSource voice = null!;

    /// <summary>A tap on the row counts now.</summary>
    protected bool CanPick { get; set; }

    protected SoundSource Voice => voice;

    /// <summary>What the finger points at.</summary>
    protected abstract SceneObject Wanted { get; }

    /// <summary>The right fruit lies in its place.</summary>
    protected abstract void OnPicked();

    /// <summary>A wrong fruit is back in the row.</summary>
    protected abstract void OnRefused();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (audios.Count == 0)
            audios = LineList.All(lines, typeof(T).Name, nameof(audios));
    }

    protected override void OnFirstFrame() =>
        Listen(Hud.CallBack_Help, _ => Hud.PlayerGuideFingerMoveToTarget(Wanted, 0.3, isMaskState: false, isFirstGuide: false, SlideSeconds));

    /// <summary>Makes buttons of the fruits of a row.</summary>
    protected static List<SceneObject> Offer(SceneObject row, int count, Action<SceneObject> tapped)
    {
        List<SceneObject> fruits = [.. Enumerable.Range(1, count).Select(number => row.Find($"{number}")!)];
        foreach (var fruit in fruits)
            fruit.Need<Button>().Clicked.Add(() => tapped(fruit));
        return fruits;
    }

    /// <summary>A fruit slides to the place, and stays there if it is the wanted one.</summary>
    protected void Pick(SceneObject fruit, SceneObject place)
    {
        if (!CanPick)
            return;
        CanPick = false;
        voice.Stop();
        if (fruit == Wanted)
        {
            Put(fruit, place).Then(OnPicked);
            return;
        }
        var home = fruit.WorldAt;
        new Sequence(fruit).Append(Slide(fruit, place)).Append(fruit.MoveWorldTo(home, SlideSeconds)).Then(() =>
        {
            CanPick = true;
            OnRefused();
        });
    }

    /// <summary>On its arrival the picture of the place stands for the fruit.</summary>
    protected static Motion Put(SceneObject fruit, SceneObject place) =>
        Slide(fruit, place).Then(() => (place.Visible, fruit.Visible) = (true, false));

    private static Tween<Vector2> Slide(SceneObject fruit, SceneObject place)
    {
        GameSounds.Tap();
        fruit.SiblingIndex = fruit.Parent!.Children.Count - 1;
        return fruit.MoveWorldTo(place.WorldAt, SlideSeconds);
    }
}
