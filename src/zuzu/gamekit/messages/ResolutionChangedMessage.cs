/*
 * Carries the screen size before and after a change, old one first, and spells out both for the
 * message log.
 */
using System.Numerics;

namespace Zuzu;

/// <summary>The screen has another size.</summary>
public class ResolutionChangedMessage(Vector2 oldResolution, Vector2 newResolution) : BaseMessage
{
    public Vector2 OldResolution = oldResolution;
    public Vector2 NewResolution = newResolution;

    public override string ToString() => $"ResolutionChangedMessage Old: {OldResolution}, New: {NewResolution}";
}
