namespace Farm;

/// <summary>Takes its time to be filled.</summary>
public static class Well
{
    public static readonly int Depth = Dig();

    private static int Dig()
    {
        Thread.Sleep(50);
        return 12;
    }
}
