using Stage;

namespace Zuzu;

/// <summary>An Ox that shows a child round the festival's entry: the two doors, and the daily tasks row by row.</summary>
/// <remarks>Every step calls back when it is done. The guide stays until a door is pressed.</remarks>
public sealed partial class LC_Guide_Niu_Manger : Component
{
    private const int BeforeFestival = 0, AtOpening = 1, Whole = 2;

    /// <summary>Lines of <see cref="AllAudioClip"/>; that of a task is its kind plus <see cref="Tasks"/>.</summary>
    private const int Hello = 0, HallDoor = 1, DoorLocked = 2, DoorOpen = 3, Tasks = 3, Rewards = 10;
    private const int GoToHall = 11, GoToFestival = 12, Unlocked = 13, Unlocking = 15;

    public void Main_Niu_Ani(int index)
    {
        Step[]? steps = index switch
        {
            BeforeFestival =>
            [
                Niu_Ani_1, Clear, then => Niu_Ani_2(isLocked: true, then), Clear,
                Niu_Ani_3, Niu_Ani_5, Clear, then => Niu_Ani_7(toFestival: false, then),
            ],
            AtOpening =>
            [
                Do(() => Lock.Visible = true), Niu_Ani_6, Clear, Niu_Ani_4, Clear, then => Niu_Ani_7(toFestival: true, then), Clear,
            ],
            Whole =>
            [
                Niu_Ani_1, Clear, then => Niu_Ani_2(isLocked: false, then), Clear,
                Niu_Ani_4, then => Niu_Ani_8(LastCopy, then), Niu_Ani_5, Clear, then => Niu_Ani_7(toFestival: true, then),
            ],
            _ => null,
        };
        if (steps != null)
            Play(() => LC_PersistentData.Instance.Guide_Niu = index + 1, steps);
    }

    /// <summary>Says hello, and shows the door of the hall.</summary>
    public void Niu_Ani_1(Action then) => Play(then,
        Do(() => All_trans.Visible = true), Move("idle", point: 0, 0.5), Talk(Hello),
        Move("run", point: 1, 1), Do(() => Lift(Entry.btn_normel)), Talk(HallDoor));

    /// <summary>Shows the door of the festival.</summary>
    public void Niu_Ani_2(bool isLocked, Action then) => Play(then,
        Face(Left), Do(() => Lift(Entry.btn_cattle)), Talk(isLocked ? DoorLocked : DoorOpen));

    /// <summary>Shows the first three tasks.</summary>
    public void Niu_Ani_3(Action then) => Play(then,
        Move("run", point: 2, 1.5), Do(() => appear_mask_res(LiftTasks())), Explain(row: 0),
        Move("run", point: 3, 0.5), Explain(row: 1),
        Move("run", point: 4, 0.5), Explain(row: 2));

    /// <inheritdoc cref="Niu_Ani_3"/>
    public void Niu_Ani_4(Action then) => Niu_Ani_3(then);

    /// <summary>Shows the other three tasks.</summary>
    public void Niu_Ani_8(SceneObject panel, Action then) => Play(then,
        Move("run", point: 5, 0.5), Explain(row: 3),
        Scroll(panel, 140), Explain(row: 4),
        Scroll(panel, 290), Explain(row: 5));

    /// <summary>Shows what tasks are good for.</summary>
    public void Niu_Ani_5(Action then) => Play(then,
        Move("run", point: 6, 0.5), Do(() => roundCover?.Visible = false), Talk(Rewards));

    /// <summary>Unlocks the door of the festival.</summary>
    public void Niu_Ani_6(Action then) => Play(then,
        Do(() => (Niu_sipne_trans.At, All_trans.Visible) = (Niu_point.Children[7].At, true)),
        Face(Left), Move("idle", point: 8, 0.5), Pause(0.5),
        Do(Unlock), Pause(0.5), Say(Unlocking), Pause(1), Talk(Unlocked));

    /// <summary>Leaves the child before one door, which alone can be pressed.</summary>
    public void Niu_Ani_7(bool toFestival, Action then) => Play(then,
        Face(Right), toFestival ? Move("run", point: 11, 1) : Move("run", point: 12, 1.5),
        Talk(toFestival ? GoToFestival : GoToHall), Do(() => PointAt(toFestival)));

    /// <summary>Says what the task of a row asks for; nothing when there is none.</summary>
    public void Aud_Mag_getIndex(int index, Action then)
    {
        if (LC_TaskDataMgr.Get.GetItemDataByIndex(index) is not { Type: var kind })
            then();
        else
            Say(kind is >= LC_TaskType.Answer and <= LC_TaskType.GetRedPacket ? Tasks + (int)kind : Hello)(then);
    }

    protected override void OnFirstFrame()
    {
        AudioManager.Instance.muteUIAudio_False();
        Main_Niu_Ani((LC_CattleTaskDate.Current.IsActive, LC_PersistentData.Instance.Guide_Niu) switch
        {
            (true, 0) => Whole,
            (true, 1) => AtOpening,
            (false, 0) => BeforeFestival,
            _ => -1,
        });
    }
}
