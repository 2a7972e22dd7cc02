namespace Stage;

/// <summary>The two hands that everything is written in.</summary>
public enum Font
{
    /// <summary>Clear and even: texts, and every digit that a child learns from.</summary>
    Text,

    /// <summary>Round and merry: titles and buttons.</summary>
    Title,
}
