using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A plank of <see cref="Canvas_Part6_3"/>, which the child drags onto the building site.</summary>
public sealed class BridgeInfo : Component
{
    public const double HomewardSeconds = 0.7;
    private const double InkSeconds = 0.2;

    public int BridgeLength;
    /// <summary>It takes the upper slot if that is free; else the lower one first.</summary>
    public bool isUp;
    /// <summary>The gap that it builds when it lies in the upper slot.</summary>
    public int indexTarget;

    [Child("")] private Picture _image = null!;
    [Child("")] private Draggable hand = null!;
    [Child("")] private Group group = null!;

    private SceneObject trans_Parent = null!;

    public Picture ImageBridge => _image;

    /// <summary>Whether the pointer finds it: not while it is dragged, so that it finds what lies below.</summary>
    public bool IsRaycastLocationValid() => group.TakesHits;

    /// <summary>Slides back to its waiting place, and loses its colour.</summary>
    public void RestPos(double animTime)
    {
        SlideTo(trans_Parent, Vector2.Zero, animTime);
        _image.TakesHits = true;
        _image.InkTo(SKColors.White, InkSeconds);
    }

    public void DoColorGreenC() => _image.InkTo(SKColors.Lime, InkSeconds);

    public void DoColorYellowC() => _image.InkTo(SKColors.Yellow, InkSeconds);

    /// <summary>Goes into another object, from where it is seen now.</summary>
    internal Motion SlideTo(SceneObject place, Vector2 at, double seconds)
    {
        Engine.Motions.KillAll(Object);
        Object.PutUnder(place, keepPlace: true);
        return Object.MoveLocalTo(at, seconds);
    }

    protected override void OnCreated()
    {
        trans_Parent = Object.Parent!;
        hand.Lifted.Add(GameSounds.Tap);
        hand.Dropped.Add(site =>
        {
            if (site == null)
                RestPos(HomewardSeconds);
            else
                Object.Above<Canvas_Part6_3>()!.OnBridgeClick(this);
        });
    }
}
