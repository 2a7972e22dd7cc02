namespace School;

/// <summary>A lesson of a course: its world, the number under which progress is kept, and its parts that give points.</summary>
sealed record Lesson(int World, int Number, int[] Scored);
