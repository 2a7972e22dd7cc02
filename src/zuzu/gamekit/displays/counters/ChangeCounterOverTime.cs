namespace Zuzu;

/// <summary>Changes a counter by an amount a second; a whole number by at most one in a frame.</summary>
public class ChangeCounterOverTime : GameItemContextBase
{
    public GameConfiguration.GameItemType GameItemType;
    public string Counter = "";
    public bool OnlyWhenLevelRunning = true;
    public int IntAmount = 1;
    public float FloatAmount = 1;

    private (GameItem? Item, Counter? Counter) changed;
    private float fraction;

    public override IBaseGameItemManager? GetIBaseGameItemManager() => GameManager.GetIBaseGameItemManager(GameItemType);

    protected override void OnFrame()
    {
        if (OnlyWhenLevelRunning && LevelManager.Instance is not { IsLevelRunning: true })
            return;
        var item = Context.Need(GetIBaseGameItemManager(), this);
        if (item != changed.Item)
            changed = (item, Context.CounterOf(item, Counter, this));
        if (changed.Counter is not { } counter)
            return;
        if (counter.IsFloat)
            Glide(counter, FloatAmount * (float)Clock.Step);
        else
            Count(counter, IntAmount * (float)Clock.Step);
    }

    /// <summary>At its limit it is left alone: it would announce a change in every frame.</summary>
    private static void Glide(Counter counter, float by) =>
        counter.Set(Math.Clamp(counter.FloatAmount + by, counter.Configuration.FloatMinimum, counter.Configuration.FloatMaximum));

    private void Count(Counter counter, float by)
    {
        fraction += by;
        if (Math.Abs(fraction) <= 1)
            return;
        var unit = Math.Sign(fraction);
        fraction -= unit;
        counter.Increase(unit);
    }
}
