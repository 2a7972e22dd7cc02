namespace Zuzu;

/// <inheritdoc/>
public sealed class Canvas_Part7_1_1 : BoundExercise<Canvas_Part7_1_1>;
