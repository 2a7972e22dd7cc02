using System.Collections;

namespace Zuzu;

/// <summary>The game items of one kind in the order of their numbers, one of them selected.</summary>
/// <param name="parent">The item that they belong to, if any.</param>
public partial class GameItemManager<T, TParent>(TParent? parent = null) : IBaseGameItemManager, IEnumerable<T>
    where T : GameItem, new()
    where TParent : GameItem
{
    private static readonly bool holdsPlayers = typeof(T) == typeof(Player);
    private readonly string selectionKey = $"{parent?.FullKey("")}Selected{typeof(T).Name}";
    private T? selected;
    private bool _isLoaded;

    public string TypeNameFull => typeof(T).FullName!;
    public string TypeName => typeof(T).Name;
    public TParent? Parent { get; } = parent;
    public T[] Items { get; private set; } = [];

    /// <summary>What a walk through the items has reached.</summary>
    public T? EnumeratorCurrent { get; private set; }

    /// <summary>Buttons say here that they opened an item.</summary>
    public Action<T>? Unlocked { get; set; }

    /// <summary>Hears of the old and the new selection, before the notice to everybody.</summary>
    public Action<T?, T?>? SelectedChanged { get; set; }

    public Action<GameItem?, GameItem?>? BaseSelectedChanged { get; set; }

    GameItem? IBaseGameItemManager.BaseSelected { get => Selected; set => Selected = (T?)value; }
    GameItem? IBaseGameItemManager.BaseEnumeratorCurrent => EnumeratorCurrent;

    /// <summary>Another number than before is announced and remembered.</summary>
    public T? Selected
    {
        get => selected;
        set
        {
            var before = selected;
            selected = value;
            if (!_isLoaded || before?.number == value?.number)
                return;
            SelectedChanged?.Invoke(before, value);
            BaseSelectedChanged?.Invoke(before, value);
            OnSelectedChanged(value, before);
            if (value != null)
                Remember(value.number);
        }
    }

    public void SetSelected(int number) => Selected = GetItem(number);
    public void SetSelected(T? item) => Selected = item;
    public void SelectNext() => Selected = GetNextItem() ?? Selected;
    public void SelectPrevious() => Selected = GetPreviousItem() ?? Selected;

    public int GetItemIndex(int number) => Array.FindIndex(Items, item => item.number == number);
    public T? GetItem(int number) => Array.Find(Items, item => item.number == number);

    /// <summary>The item after another one (after the selected one, if none is named); null at the end.</summary>
    public T? GetNextItem(int number) => Beside(number, 1);
    public T? GetNextItem(T item) => GetNextItem(item.number);
    public T? GetNextItem() => Selected == null ? null : GetNextItem(Selected);

    /// <summary>The item before another one (before the selected one, if none is named); null at the beginning.</summary>
    public T? GetPreviousItem(int number) => Beside(number, -1);
    public T? GetPreviousItem(T item) => GetPreviousItem(item.number);
    public T? GetPreviousItem() => Selected == null ? null : GetPreviousItem(Selected);

    public GameItem? BaseGetItem(int number) => GetItem(number);

    /// <summary>For scripts to fill; a walk is followed by <see cref="EnumeratorCurrent"/>.</summary>
    public virtual T? GetEnumeratorCurrent() => null;

    public IEnumerator<T> GetEnumerator()
    {
        try
        {
            foreach (var item in Items)
                yield return EnumeratorCurrent = item;
        }
        finally
        {
            EnumeratorCurrent = null;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Tells everybody that listens for this kind of item.</summary>
    protected virtual void OnSelectedChanged(T? newSelection, T? oldSelection)
    {
    }

    private T? Beside(int number, int step)
    {
        var place = GetItemIndex(number);
        return place < 0 ? null : Items.ElementAtOrDefault(place + step);
    }

    /// <summary>Players lie in the store as they are, other selections with the player; it keeps lesson and part itself.</summary>
    private void Remember(int number)
    {
        if (holdsPlayers)
            PreferencesFactory.SetInt(selectionKey, number);
        else if (selectionKey is not ("SelectedWorld" or "SelectedLevel"))
            GameManager.Instance?.Player?.SetSetting(selectionKey, number);
    }

    private int Remembered() => holdsPlayers
        ? PreferencesFactory.GetInt(selectionKey, -1)
        : GameManager.Instance?.Player?.GetSettingInt(selectionKey, -1) ?? -1;
}
