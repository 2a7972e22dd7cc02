using System.Numerics;
using School.Areas;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>Goes from the home page into the mascot's room, and listens to what is said there.</summary>
public abstract class MascotRoomVisit : LessonsTest
{
    internal const string Things = "Room/Objs", Mascot = Things + "/zuzu";
    internal const string Grade = "/api/lesson/energy_grade/";

    protected VavarAvur Room => Get<VavarAvur>("Room");
    protected float ViewX => Scenes.FindPath("Room/Camera")!.At.X;
    protected Vector2 MascotAt => Scenes.FindPath(Mascot)!.At;

    /// <summary>The line that the mascot began last.</summary>
    protected string Line => Get<SoundSource>("Room/Voice").Clip?.Name.Split('/')[^1] ?? "";

    /// <summary>Comes in with some energy in the bottle, and hears the guides out.</summary>
    protected void Enter(int energy = 0, ScreenShape shape = ScreenShape.Wide, Action? before = null)
    {
        EnterAs("10000000001", shape);
        Earn(energy);
        before?.Invoke();
        GoIn();
        Listen();
    }

    protected void Earn(int energy) => School.Area<Energy>().Earn(Global.userInfo.UID, $"test {energy}", energy);

    protected void GoIn()
    {
        WaitFor(() => NoticesAreOver);
        Tap($"{Page}/Places/Room");
        WaitFor("Room");
    }

    protected void GoHome()
    {
        Tap("RankPage/Home");
        WaitFor(Page);
    }

    /// <summary>Waits until the room takes taps again; what was said until then.</summary>
    protected List<string> Listen(Action? meanwhile = null)
    {
        List<string> lines = [];
        WaitFor(() =>
        {
            if (Get<SoundSource>("Room/Voice").IsPlaying && Line != lines.LastOrDefault())
                lines.Add(Line);
            meanwhile?.Invoke();
            return Room.canClick;
        });
        return lines;
    }

    /// <summary>Taps a thing and watches its show.</summary>
    protected List<string> Play(string thing, Action? meanwhile = null)
    {
        Tap($"{Things}/{thing}");
        return Listen(meanwhile);
    }

    /// <summary>Drags the floor; a way to the left turns the view to the right.</summary>
    protected void DragFloor(float way)
    {
        var from = new Vector2(Engine.Screen.Size.X / 2 - way / 2, 80);
        Visit.Hand.Drag(from, from + new Vector2(way, 0));
    }

    protected IEnumerable<string> Shown(params string[] things) => things.Where(thing => Sees($"{Things}/{thing}"));

    protected void AssertAtRest()
    {
        Wait(1.1);
        Assert.True(Room.canClick && Sees($"{Mascot}/crown"));
        Assert.Empty(Shown("cardEffect", "zuzu/lightEffect", "LightSkill", "LightSkill2", "benAni", "baduAni", "moveSmoke"));
        Assert.All(["Card1", "Card2", "Card3"], card => Assert.Equal(Vector2.One, Scenes.FindPath($"{Things}/{card}")!.Scale));
    }
}
