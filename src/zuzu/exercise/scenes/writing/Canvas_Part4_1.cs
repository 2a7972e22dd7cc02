using Stage;

namespace Zuzu;

/// <summary>Three friends stand in the fog. Tracing the digits above one of them, in any order, clears its fog.</summary>
public sealed class Canvas_Part4_1 : Exercise<Canvas_Part4_1>
{
    private const int _completeSumTarget = 3;
    private const double CoughEvery = 3;

    /// <summary>Seconds after the last press in which somebody is there to hear it.</summary>
    private const double CoughsFor = 30;

    [Child("TracingPanel")] private TracingManager[] managers = null!;
    [Child("FogAnim")] private SceneObject _trans_FogAnim = null!;
    [Child("NpcAnim")] private Puppet[] friends = null!;

    private int _completeNum;

    protected override void OnFirstFrame()
    {
        foreach (var manager in managers)
            manager.CallBack_CompleteAllNum.Set(CompleteAllNum);
        Engine.Start(Cough(_trans_FogAnim.Children[0].Get<SoundSource>()!), this);
    }

    private static IEnumerator<Wait> Cough(SoundSource ruvuKesou)
    {
        while (ruvuKesou.Object.Showing)
        {
            if (Clock.RealTime - Input.LastPress < CoughsFor)
                ruvuKesou.Play();
            yield return Wait.RealSeconds(CoughEvery);
        }
    }

    private void CompleteAllNum(int indexOfParent)
    {
        Solved();
        _trans_FogAnim.Children[indexOfParent].Visible = false;
        friends.ElementAtOrDefault(indexOfParent)?.Play("1idle", loop: true).Queue("1idle", loop: true);
        if (++_completeNum == _completeSumTarget)
            Engine.Start(CompleteThisScene(), this);
    }

    private IEnumerator<Wait> CompleteThisScene()
    {
        _trans_FogAnim.Visible = false;
        yield return Wait.Seconds(0.5);
        if (GameManager.Instance?.Levels.Selected is { } part && part.HighScore <= part.OldHighScore)
            yield return Wait.Seconds(1.5);
        Finished();
    }
}
