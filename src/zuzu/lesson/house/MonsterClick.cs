namespace Zuzu;

/// <summary>Ends a part and goes on towards the challenges: the lesson is not over yet.</summary>
public sealed class MonsterClick : OnButtonClick
{
    public override void OnClick() => WayOn.ToNextPart(toMonster: true);
}
