namespace School;

/// <summary>One game in a season: its points and its seconds.</summary>
sealed record RaceRun(int Score, double Seconds);
