namespace Zuzu;

/// <summary>A group of steps in the list of a room.</summary>
public class LC_ProgressTreeViewItemData(string name)
{
    public readonly string name = name;
    public readonly List<LC_ProgressItemData> mChildItemDataList = [];

    public int ChildCount => mChildItemDataList.Count;

    public void AddChild(LC_ProgressItemData step) => mChildItemDataList.Add(step);

    public LC_ProgressItemData? GetChild(int index) => mChildItemDataList.ElementAtOrDefault(index);
}

/// <summary>A step in that list; its id counts the steps of the room from 0.</summary>
public record LC_ProgressItemData(string name, string mode, int id);
