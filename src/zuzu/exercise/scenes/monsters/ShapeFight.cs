using Stage;

namespace Zuzu;

/// <summary>A fight that is won by putting shapes in their places.</summary>
public abstract class ShapeFight<T> : Exercise<T> where T : ShapeFight<T>, new()
{
    public Clip hitMonster = null!;
    public Clip jeerMonster = null!;

    [Child("Monster/Image_Monster")] private Monster monster = null!;

    /// <summary>A new sound of the monster ends the one before.</summary>
    protected abstract bool CutsIn { get; }

    protected void Jeer()
    {
        monster.Utter(jeerMonster, CutsIn);
        monster.Jeer();
    }

    /// <summary>The monster loses a share of its health; if that was the last, it lies on the ground for some seconds.</summary>
    protected IEnumerator<Wait> Strike(float share, double seconds, Easing easing, double secondsDown)
    {
        monster.Utter(hitMonster, CutsIn);
        yield return Wait.For(monster.Hit(share, seconds).Ease(easing));
        if (monster.Health > 0)
            yield break;
        monster.Tumble();
        yield return Wait.Seconds(secondsDown);
    }
}
