/*
 * Sorts components into one list per step method that their class overrides, and calls these lists
 * when the engine's frame asks for them. Enter and Leave keep the lists up to date. A new
 * component first waits in a queue of its own; until RunFirstFrames has marked it with
 * HadFirstFrame, the other lists pass it over.
 */
using System.Reflection;

namespace Stage;

/// <summary>Knows which active components want which step, so that a frame calls nothing in vain.</summary>
internal sealed class StepLists
{
    private static readonly Dictionary<Type, Wanted> Known = [];

    private readonly List<Component> first = [];
    private readonly StepList frame = new();
    private readonly StepList animate = new();
    private readonly StepList late = new();
    private readonly StepList fixedStep = new();

    [Flags]
    private enum Wanted
    {
        None = 0,
        First = 1,
        Frame = 2,
        Late = 4,
        Fixed = 8,
        Animate = 16,
    }

    public void Enter(Component component)
    {
        var wanted = WantedBy(component.GetType());
        // Queued even if its class has no OnFirstFrame, because the mark set there is what lets
        // the other steps begin.
        if (!component.HadFirstFrame && !component.WaitsForFirstFrame)
        {
            component.WaitsForFirstFrame = true;
            first.Add(component);
        }
        if (wanted.HasFlag(Wanted.Frame))
            frame.Add(component);
        if (wanted.HasFlag(Wanted.Animate))
            animate.Add(component);
        if (wanted.HasFlag(Wanted.Late))
            late.Add(component);
        if (wanted.HasFlag(Wanted.Fixed))
            fixedStep.Add(component);
    }

    /// <summary>
    /// Leaves the first-frame queue alone: RunFirstFrames skips what is not shown, and
    /// WaitsForFirstFrame prevents a second entry if the component comes back before that.
    /// </summary>
    public void Leave(Component component)
    {
        var wanted = WantedBy(component.GetType());
        if (wanted.HasFlag(Wanted.Frame))
            frame.Remove(component);
        if (wanted.HasFlag(Wanted.Animate))
            animate.Remove(component);
        if (wanted.HasFlag(Wanted.Late))
            late.Remove(component);
        if (wanted.HasFlag(Wanted.Fixed))
            fixedStep.Remove(component);
    }

    public void RunFirstFrames(Engine engine)
    {
        // Count is read anew each turn, so a component that enters during another's first frame
        // still gets its own in this pass.
        for (var i = 0; i < first.Count; i++)
        {
            var component = first[i];
            // Cleared before the check, so that one hidden by now can queue again at its next
            // Enter.
            component.WaitsForFirstFrame = false;
            if (!component.IsShown)
                continue;
            // Set before the call, so a first frame that fails is not repeated.
            component.HadFirstFrame = true;
            if (WantedBy(component.GetType()).HasFlag(Wanted.First))
                engine.Run(component, static c => c.OnFirstFrame());
        }
        first.Clear();
    }

    public void RunFrames(Engine engine) => frame.Run(engine, static c => c.OnFrame());

    public void RunAnimations(Engine engine) => animate.Run(engine, static c => c.OnAnimate());

    public void RunLate(Engine engine) => late.Run(engine, static c => c.OnLateFrame());

    public void RunFixed(Engine engine) => fixedStep.Run(engine, static c => c.OnFixedStep());

    private static Wanted WantedBy(Type type)
    {
        if (Known.TryGetValue(type, out var wanted))
            return wanted;
        wanted = (Overrides(type, nameof(Component.OnFirstFrame)) ? Wanted.First : 0)
            | (Overrides(type, nameof(Component.OnFrame)) ? Wanted.Frame : 0)
            | (Overrides(type, nameof(Component.OnAnimate)) ? Wanted.Animate : 0)
            | (Overrides(type, nameof(Component.OnLateFrame)) ? Wanted.Late : 0)
            | (Overrides(type, nameof(Component.OnFixedStep)) ? Wanted.Fixed : 0);
        return Known[type] = wanted;
    }

    /// <summary>
    /// Reflection finds the most derived version, so an override inherited from a class in between
    /// counts too.
    /// </summary>
    private static bool Overrides(Type type, string step) =>
        type.GetMethod(step, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component);

    /// <summary>A list that may change while it is walked: what leaves is not called, what joins is called from its first frame on.</summary>
    private sealed class StepList
    {
        private readonly List<Component?> members = [];
        private bool hasGaps;

        public void Add(Component component) => members.Add(component);

        public void Remove(Component component)
        {
            var place = members.IndexOf(component);
            if (place < 0)
                return;
            // A gap instead of a removal keeps the places steady during a walk: if A of A, B, C
            // left at index 0 and the rest moved up, index 1 would be C and B would miss its step.
            members[place] = null;
            hasGaps = true;
        }

        public void Run(Engine engine, Action<Component> step)
        {
            for (var i = 0; i < members.Count; i++)
                if (members[i] is { HadFirstFrame: true } component)
                    engine.Run(component, step);
            if (!hasGaps)
                return;
            // Gaps are closed only here, after the walk, when no index depends on them.
            members.RemoveAll(static member => member == null);
            hasGaps = false;
        }
    }
}
