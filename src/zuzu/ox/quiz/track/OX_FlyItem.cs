using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The small envelope that pops out of the big one and flies to a role that was right.</summary>
public sealed class OX_FlyItem : Component
{
    private const double PopSeconds = 0.15, FlightSeconds = 0.75;
    private const float ArrivalScale = 0.15f;

    [Child("Sprite")] private SceneObject _transFly = null!;

    public void Init() => (_transFly.Visible, _transFly.At, _transFly.Scale) = (false, Vector2.Zero, Vector2.Zero);

    public void Fly2TarPos(SceneObject target, Action? callback = null)
    {
        U.Log($"飞红包特效。。。{_transFly.Name}");
        U.Log("飞红包特效。。。");
        var tempUpPos = new Vector2(ToolKit.Random(-0.5f, 1.5f), ToolKit.Random(-0.65f, 0.7f));
        Init();
        _transFly.Visible = true;
        _transFly.ScaleTo(1, PopSeconds);
        _transFly.MoveTo(tempUpPos, PopSeconds).Then(() => _transFly.FlyInto(target, FlightSeconds, ArrivalScale).Then(() =>
        {
            Init();
            callback?.Invoke();
        }));
    }
}
