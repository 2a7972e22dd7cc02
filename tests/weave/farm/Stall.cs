namespace Farm;

public class Stall<T>
{
    public static int Doors = 1;

    public static List<T> Guests { get; } = [];

    public string Open(T guest) => $"{typeof(T).Name} {guest}";
}
