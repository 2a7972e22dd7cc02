using Stage;

namespace Zuzu;

/// <summary>Brings the things around a task of missing numbers, which judges and ends the part by itself.</summary>
public sealed class Canvas_Part6_1_old : Exercise<Canvas_Part6_1_old>
{
    public SelectNumber selectNumber = null!;

    public SceneObject? Target_Number { get; private set; }
    public SceneObject? WaitingRoom { get; private set; }

    public override void Init() =>
        (Target_Number, WaitingRoom) = (selectNumber.Find("Target_Number"), selectNumber.Find("WaitingRoom"));
}
