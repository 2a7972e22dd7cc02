using Stage;

namespace Zuzu;

/// <summary>Says which door of the monster house opens. When it is hidden, the scene goes on.</summary>
public sealed class MonsterOpenDoor : SingleFrameworkWithTemplate<MonsterOpenDoor>
{
    private const double Breath = 0.05;

    /// <summary>What is played then.</summary>
    public SceneObject? timeline;
    public SceneObject? Ftimeline;

    /// <summary>Said before the number, and after it.</summary>
    public List<Clip> clips = [];

    protected override void OnFirstFrame()
    {
        var lesson = GameManager.Instance?.Worlds.Selected?.number;
        var index = Array.FindIndex(MonstersHouse.Load().monsterInfos, door => door.worldNumber == lesson) + 1;
        if (index > 0)
            Engine.Motions.Call(GameSounds.Play(clips[0]) + Breath, () => DataManager.Instance.ReadNumber_New(index, SayTheRest));
    }

    protected override void OnHidden()
    {
        if (timeline?.Get<Timeline>() is not { } story)
            return;
        story.Play();
        Ftimeline?.Get<Timeline>()?.Play();
    }

    private void SayTheRest()
    {
        if (Active)
            GameSounds.Play(clips[1]);
    }
}
