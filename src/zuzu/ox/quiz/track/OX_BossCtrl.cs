using Stage;

namespace Zuzu;

/// <summary>The ox on its cloud: it leads the way, and makes room for each question.</summary>
public sealed class OX_BossCtrl : SingleFramework<OX_BossCtrl>
{
    private const double ComeInSeconds = 3, BackSeconds = 1, DownSeconds = 1.5, OutSeconds = 1.2, RoomAfter = 0.35;

    [Child("OX")] private SceneObject _Trans_Move = null!;
    [Child("OX/OXFigure")] private SceneObject _Trans_OX = null!;
    [Child("OX/Smoke")] private Puppet[] _SmokeFigures = null!;
    [Child("BeginPos", Optional = true)] private SceneObject? beginPos = null;
    [Child("EndPos")] private SceneObject endPos = null!;
    [Child("ThirdPos")] private SceneObject _Trans_ThirdPos = null!;
    [Child("FourthPos")] private SceneObject _Trans_FourthPos = null!;

    private Motion? move;

    public void MoveToEndPos(Action? arrived) => Ride(endPos, ComeInSeconds).Then(() => arrived?.Invoke());

    /// <summary>Comes back from the side.</summary>
    public void MoveBack() => Return(_Trans_ThirdPos, BackSeconds);

    /// <summary>Comes down with a new level.</summary>
    public void MoveDown() => Return(_Trans_FourthPos, DownSeconds);

    /// <summary>Leaves the screen, and calls back as soon as there is room.</summary>
    public void FrameOut(Action? callback)
    {
        Ride(_Trans_ThirdPos, OutSeconds).Then(() => _Trans_OX.Visible = false);
        this.Later(RoomAfter, () => callback?.Invoke());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var smoke in _SmokeFigures)
            smoke.Object.Visible = false;
    }

    protected override void OnFirstFrame()
    {
        if (beginPos != null)
            _Trans_Move.WorldAt = beginPos.WorldAt;
    }

    private void Return(SceneObject from, double seconds)
    {
        _Trans_Move.WorldAt = from.WorldAt;
        Ride(Object, seconds);
    }

    private Motion Ride(SceneObject to, double seconds)
    {
        move?.Kill();
        _Trans_OX.Visible = true;
        return move = _Trans_Move.MoveWorldTo(to.WorldAt, seconds).Ease(Easing.Linear).OwnedBy(this);
    }
}
