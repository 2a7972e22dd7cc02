namespace Zuzu;

/// <inheritdoc/>
public sealed class CanvasBasePart : BoundExercise<CanvasBasePart>;
