namespace Zuzu;

/// <summary>
/// How far the child is in each room, and how strong its rivals are there. Operations are about the room in play.
/// </summary>
public class LC_RoomProgressData
{
    /// <summary>What <see cref="unlockIndex"/> is while no step waits for its show.</summary>
    public const int NoStep = int.MaxValue;

    public const int UsualAILevel = 1;
    private const int TopAILevel = 2, Rooms = 6;

    /// <summary>The places in a pair of <see cref="ProgressTable"/>.</summary>
    private const int Unlocked = 0, Current = 1;

    /// <summary>For each room: the first step that is not beaten yet, and the step of the next game.</summary>
    public readonly List<int[]> ProgressTable = [];

    private readonly ILookup<int, LC_RoomProgressInfo> roomsInfo;
    private readonly List<LC_ProgressTreeViewItemData> mItemDataList = [];
    private readonly int[] AILevel = new int[Rooms], unlockIndices = new int[Rooms];

    public LC_RoomProgressData(List<LC_RoomProgressInfo> rows)
    {
        roomsInfo = rows.ToLookup(row => row.roomID);
        Forget();
    }

    /// <summary>The step whose win has opened the next one, until that was shown in its room.</summary>
    public int unlockIndex { get => unlockIndices[RoomLevel]; set => unlockIndices[RoomLevel] = value; }

    public int RoomLevel => LC_PersistentData.Instance.RoomLevel;
    public bool IsLastRoom => LC_PersistentData.Instance.IsLastRoom;

    /// <summary>The school has not said how far the child is in this room.</summary>
    public bool IsUninit => RoomLevel < 0 || RoomLevel >= ProgressTable.Count;

    public int TreeViewItemCount => mItemDataList.Count;

    private List<LC_RoomProgressInfo> Steps => [.. roomsInfo[RoomLevel]];

    public int GetProgressCount() => IsUninit ? 0 : Steps.Count;

    public int GetUnlockProgress() => IsUninit ? 0 : ProgressTable[RoomLevel][Unlocked];

    public int GetCurrentProgress() => IsUninit ? 0 : ProgressTable[RoomLevel][Current];

    /// <summary>0 to 2.</summary>
    public int GetAILevel() => AILevel[RoomLevel];

    public LC_ProgressTreeViewItemData? GetItemDataByIndex(int index) => mItemDataList.ElementAtOrDefault(index);

    public LC_ProgressItemData? GetItemChildDataByIndex(int itemIndex, int childIndex) =>
        GetItemDataByIndex(itemIndex)?.GetChild(childIndex);

    /// <summary>Whether the child has come to the first step of a group.</summary>
    public bool IsModeUnlock(int id) =>
        Steps.FindIndex(step => step.modeID == id) is >= 0 and var first && GetUnlockProgress() >= first;

    /// <summary>Lists the steps by their groups and tells the page. A room without steps leaves the list as it is.</summary>
    public void DoRefreshDataSource()
    {
        var steps = Steps;
        if (steps.Count > 0)
            mItemDataList.Clear();
        foreach (var (id, step) in steps.Index())
        {
            if (id == 0 || step.mode != steps[id - 1].mode)
                mItemDataList.Add(new(step.mode));
            mItemDataList.First(group => group.name == step.mode).AddChild(new(step.name, step.mode, id));
        }
        Nimbo_Messager.Instance.TriggerMessage(new Msg_DoRefreshProgressListView(steps.Count > 0 ? 0 : 1));
    }

    /// <summary>Takes the end of a game: a win at the front opens the next step, and every win moves the rivals.</summary>
    public void SetProgressUnlock(bool isWin)
    {
        if (!isWin || IsUninit || IsLastRoom)
            return;
        var front = GetUnlockProgress();
        if (front == GetCurrentProgress())
        {
            ProgressTable[RoomLevel][Unlocked] = Math.Clamp(front + 1, 0, GetProgressCount());
            UpdateCurrentProgress(front);
        }
        SetAILevel(isWin: true, front);
    }

    /// <summary>Notes the step that was beaten and goes on to the one that it has opened.</summary>
    public void UpdateCurrentProgress(int preProgress)
    {
        if (GetCurrentProgress() < preProgress || preProgress >= GetProgressCount())
            return;
        unlockIndex = preProgress;
        SelectCurrentProgress(GetUnlockProgress());
    }

    /// <summary>Chooses the step of the next game among those that are open.</summary>
    public void SelectCurrentProgress(int id)
    {
        if (IsUninit || id > GetUnlockProgress() || IsLastRoom)
            return;
        var left = GetCurrentProgress();
        ProgressTable[RoomLevel][Current] = Math.Max(0, id);
        SetAILevel(isWin: true, left);
    }

    /// <summary>Rivals grow stronger within a group of steps, and begin as usual in another.</summary>
    public void SetAILevel(bool isWin, int preProgress)
    {
        if (IsLastRoom || Steps is not { Count: > 0 } steps)
            return;
        var isSameGroup = GroupOf(preProgress) == GroupOf(GetCurrentProgress());
        AILevel[RoomLevel] = !isWin ? 0 : isSameGroup ? Math.Min(GetAILevel() + 1, TopAILevel) : UsualAILevel;

        string GroupOf(int step) => steps[Math.Clamp(step, 0, steps.Count - 1)].mode;
    }

    /// <summary>As before any child had played.</summary>
    internal void Forget()
    {
        ProgressTable.Clear();
        Array.Fill(unlockIndices, NoStep);
        Array.Fill(AILevel, UsualAILevel);
    }
}
