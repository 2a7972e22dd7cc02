namespace School;

/// <summary>A course that a child owns, as which kind of class, and since when.</summary>
sealed record Package(Course Course, int Type, long Since);
