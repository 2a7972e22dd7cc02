using Stage;

namespace Zuzu;

/// <summary>Moves its object outwards on a tablet, as far as an <see cref="ItemSize"/> grows.</summary>
public sealed class ItemPos : Component
{
    protected override void OnFirstFrame() => Object.At *= ItemSize.Growth;
}
