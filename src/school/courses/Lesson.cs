namespace School;

/// <summary>A lesson of a course: its world, and the number under which progress is kept.</summary>
sealed record Lesson(int World, int Number);
