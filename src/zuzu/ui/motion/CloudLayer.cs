using Stage;

namespace Zuzu;

/// <summary>Its children drift across its rectangle, each at a speed of its own, and come in again at the other side.</summary>
public sealed class CloudLayer : Component
{
    public Drift behaviour;
    public Between speed = new(20, 50);

    /// <summary>Gives every cloud a follower, so that a large one leaves no gap.</summary>
    public bool loopsLargeClouds;

    private readonly List<Cloud> clouds = [];

    public enum Drift
    {
        SwitchLeftRight,
        FlowTheSameWay,
    }

    protected override void OnFirstFrame()
    {
        var side = Engine.Luck.Next(2) * 2 - 1;
        foreach (var child in Object.Children.ToList())
        {
            clouds.Add(new()
            {
                m_Cloud = child,
                m_MoveSpeed = side * speed.Draw(),
                m_OriginalLocalPos = child.LocalAt,
                m_CloudFollower = loopsLargeClouds ? child.Copy(Object) : null,
            });
            side = behaviour == Drift.SwitchLeftRight ? -side : side;
        }
    }

    protected override void OnFrame()
    {
        foreach (var cloud in clouds)
        {
            var round = Object.Extent.X + (loopsLargeClouds ? 0 : cloud.m_Cloud.Extent.X);
            var x = MathF.IEEERemainder(cloud.m_Cloud.LocalAt.X + cloud.m_MoveSpeed * (float)Clock.Step, Math.Max(1, round));
            cloud.m_Cloud.LocalAt = cloud.m_OriginalLocalPos with { X = x };
            cloud.m_CloudFollower?.LocalAt = cloud.m_OriginalLocalPos with { X = x - MathF.CopySign(round, x) };
        }
    }
}
