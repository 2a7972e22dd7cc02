using System.Globalization;
using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The tower, from the ground upwards. Its content holds the ground, the roof, and then the floors.</content>
public sealed partial class MonsterPager
{
    private const string Tower = "MonsterPage/Cell5/MonsterScrollView";
    private const string Ground = Tower + "/Viewport/Content/Image/Image";
    private const int DoorsOfAFloor = 3, Roof = 1, FirstFloor = 2;
    private const float FloorHeight = 700;
    private const double BeforeEffect = 0.5;

    private static readonly string[] num_lower = ["零", "一", "二", "三", "四", "五", "六", "七", "八", "九"];
    private static readonly string[] unit_lower = ["", "十", "百", "千"];

    // places on a door
    private static readonly Vector2 Corner = new(152, 226), Lintel = new(-7, 153), Threshold = new(0, -168);

    [Child(Tower + "/Viewport/Content")] private SceneObject Trans_Content = null!;
    [Child(Tower + "/MonsterDoor")] private SceneObject doorTemplate = null!;
    [Child(Tower + "/Floor")] private SceneObject floorTemplate = null!;
    [Child(Tower + "/tmp")] private SceneObject filler = null!;
    [Child("MonsterPage/unlock_effect")] private SceneObject unlock_effect = null!;
    [Child("MonsterPage/open_effect")] private SceneObject open_effect = null!;

    private int Floors => (monsterInfos.Length + DoorsOfAFloor - 1) / DoorsOfAFloor;

    /// <summary>The numeral of a floor: 一, 一十二, 二十零.</summary>
    public static string Format(int num)
    {
        var digits = num.ToString(CultureInfo.InvariantCulture);
        return string.Concat(digits.Select((digit, place) =>
            num_lower[digit - '0'] + (place < 2 ? unit_lower[digits.Length - 1 - place] : "")));
    }

    /// <summary>The monster waits at the door to play next, unless that was begun: then its mark moves onto it.</summary>
    public static void SetBaduAndFinish(SceneObject door)
    {
        if (door.Find("finish") is { Visible: true } mark)
            mark.LocalAt = Lintel;
        else
            door.Find("badu")!.Visible = true;
    }

    public void InitMonster()
    {
        if (monsterInfos.Length == 0)
            monsterInfos = Course.curr_class_type == CourseType.OldPackage ? InitMonsterData() : InitMonsterData_xitong();
        var doors = Enumerable.Range(0, monsterInfos.Length).Select(AddDoor).ToList();
        FillTopFloor(Trans_Content.Children[^1]);
        if (doors.Count == 0)
            return;
        var next = doors[0].Completed ? doors.FindLastIndex(static door => door.Completed) + 1 : 0;
        SetBaduAndFinish(doors[Math.Min(next, doors.Count - 1)].Object);
        var last = Array.FindIndex(monsterInfos, static door => door.worldNumber == Global.setting.lastMonsterWorld);
        if (last >= 0)
            ReturnTo(doors[last].Object, last);
    }

    public void MoveToDoor() => Climb(Floors > 4 ? 3 * FloorHeight : 1550);

    /// <summary>Takes the lock off a door before the child's eyes, and points at it.</summary>
    public void GuideEnd(SceneObject door) => this.Later(1, () =>
    {
        door.Find("fingerGuide")!.Visible = true;
        door.Find("buy_lock")!.Visible = false;
        Put(unlock_effect, door, Threshold).Visible = true;
        this.Later(1, () => unlock_effect.Visible = false);
    });

    internal void HideOpenEffect() => open_effect.Visible = false;

    private static SceneObject Put(SceneObject effect, SceneObject door, Vector2 place)
    {
        effect.Visible = false;
        effect.PutUnder(door);
        (effect.LocalAt, effect.Scale) = (place, Vector2.One);
        return effect;
    }

    private MonsterDoorItem AddDoor(int place)
    {
        var (info, floor) = (monsterInfos[place], place / DoorsOfAFloor);
        var door = doorTemplate.Copy(Trans_Content.Children.ElementAtOrDefault(FirstFloor + floor) ?? AddFloor(floor));
        door.Name = $"{place + 1}";
        foreach (var number in door.Find("doorIndex2")!.All<Label>())
            number.Text = door.Name;
        if (WorldDataTool.WorldIsWatch(info.WorldId, info.worldNumber) && !info.IsWon && door.Find("finish") is { } mark)
            (mark.Visible, mark.LocalAt) = (true, Corner);
        door.Visible = true;
        var item = door.Get<MonsterDoorItem>()!;
        item.Init(monsterInfos, place);
        return item;
    }

    private SceneObject AddFloor(int below)
    {
        var storey = new Vector2(0, FloorHeight);
        var floor = floorTemplate.Copy(Trans_Content);
        floor.Name = $"Floor{below + 1}";
        floor.Find<Label>("Brand/Text")!.Text = $"{Format(below + 1)}楼";
        floor.At = Trans_Content.Children[FirstFloor].At + below * storey;
        floor.Visible = true;
        Trans_Content.Children[Roof].At += storey;
        Trans_Content.Size += storey;
        return floor;
    }

    /// <summary>Windows stand on both sides of a single door, and between two. A floor's first child is its sign.</summary>
    private void FillTopFloor(SceneObject floor)
    {
        int[] places = (floor.Children.Count - 1) switch { 0 => [1, 2, 3], 1 => [1, 3], 2 => [2], _ => [] };
        foreach (var place in places)
        {
            var window = filler.Copy(floor);
            (window.SiblingIndex, window.Visible) = (place, true);
        }
    }

    /// <summary>Lights the door that was played last, and brings its floor into view.</summary>
    private void ReturnTo(SceneObject door, int place)
    {
        door.Find("last_light")!.Visible = true;
        var floor = place / DoorsOfAFloor + 1;
        if (floor >= Floors)
            Climb(FloorHeight * floor - 1250);
        else if (floor > 1)
            Climb(FloorHeight * (floor - 1) - (Global.isPad ? 600 : 220));
        if (!isFormPartScene || IsNeedGudie())
            return;
        var effect = NoteFirstUnlock(place) ? Put(unlock_effect, door, Threshold) : Put(open_effect, door, Vector2.Zero);
        this.Later(BeforeEffect, () => effect.Visible = true);
    }

    /// <summary>A door is seen to unlock once, and not when the child has its gift or that of the door before.</summary>
    private bool NoteFirstUnlock(int place)
    {
        var (gifts, entry) = (GameManager.Instance!.Player!.GiftSum, $"f_{monsterInfos[place].worldNumber}|");
        if (monsterInfos[Math.Max(place - 1, 0)..(place + 1)].Any(door => gifts.Contains($"TB_{door.worldNumber},"))
            || Global.userInfo.UnlockMonsterFirst.Contains(entry))
            return false;
        Global.userInfo.UnlockMonsterFirst += entry;
        return true;
    }

    /// <summary>The view goes up the tower, at most to the roof.</summary>
    private void Climb(float units)
    {
        var most = Math.Max(0, Trans_Content.Size.Y - Engine.Screen.Size.Y);
        Trans_Content.At = Trans_Content.At with { Y = Math.Clamp(Trans_Content.At.Y - units, -most, 0) };
    }
}
