namespace Farm;

public enum Mood
{
    Calm,
    Cross,
}
