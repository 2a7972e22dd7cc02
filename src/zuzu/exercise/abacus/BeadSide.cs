using Stage;

namespace Zuzu;

/// <summary>The beads above the beam of a rod, or those below it. Whichever lie at the beam count.</summary>
/// <param name="beads">The nearest to the beam first, as all three lists.</param>
/// <param name="rests">Where each lies when it does not count.</param>
/// <param name="counts">Where each lies when it counts.</param>
/// <param name="seconds">How long the whole way takes.</param>
internal sealed class BeadSide(MoveMathsBead[] beads, SceneObject[] rests, SceneObject[] counts, double seconds)
{
    public int Counted { get; private set; }

    public int IndexOf(MoveMathsBead bead) => Array.IndexOf(beads, bead);

    public bool IsCounted(int bead) => bead < Counted;

    /// <summary>Holds a bead at a height; those that it pushes go with it.</summary>
    public void Hold(int held, float height)
    {
        var (rest, count) = (rests[held].LocalAt.Y, counts[held].LocalAt.Y);
        var share = Math.Clamp((height - rest) / (count - rest), 0, 1);
        foreach (var bead in MovedWith(held))
            beads[bead].Put(float.Lerp(rests[bead].LocalAt.Y, counts[bead].LocalAt.Y, share));
    }

    /// <summary>Brings a bead to the other end of its way, and those that it pushes; then tells that it has arrived.</summary>
    public void Push(int pushed, Action arrived)
    {
        var moved = MovedWith(pushed).ToArray();
        Counted = IsCounted(pushed) ? pushed : pushed + 1;
        foreach (var bead in moved)
            GoToPlace(bead);
        beads[pushed].Coming!.Then(arrived);
    }

    /// <summary>Lets a bead and those that it has pushed slide back.</summary>
    public void LetGo(int held)
    {
        foreach (var bead in MovedWith(held))
            GoToPlace(bead);
    }

    /// <summary>Beads that are still on their way arrive at once.</summary>
    public void Land()
    {
        foreach (var bead in beads)
            bead.Coming?.Complete();
    }

    public void Reset()
    {
        Counted = 0;
        foreach (var (bead, rest) in beads.Zip(rests))
            bead.Return(rest.LocalAt);
    }

    private IEnumerable<int> MovedWith(int bead) =>
        IsCounted(bead) ? Enumerable.Range(bead, Counted - bead) : Enumerable.Range(Counted, bead - Counted + 1);

    private void GoToPlace(int bead)
    {
        var (rest, count) = (rests[bead].LocalAt.Y, counts[bead].LocalAt.Y);
        beads[bead].GoTo(IsCounted(bead) ? count : rest, IsCounted(bead), seconds / Math.Abs(count - rest));
    }
}
