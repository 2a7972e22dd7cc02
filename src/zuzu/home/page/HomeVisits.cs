namespace Zuzu;

/// <summary>How often the child has come to its cards. Several pages count, and some go on counting after the first visits.</summary>
internal static class HomeVisits
{
    private const string Key = "InitGameCount";
    private const int First = 3;

    public static int Count
    {
        get => PreferencesFactory.GetInt(Key);
        set => PreferencesFactory.SetInt(Key, value);
    }

    /// <summary>The notices begin again whenever the child comes back from its cards.</summary>
    public static bool AreFirst => Count <= First;

    /// <summary>Counts a visit, but only among the first.</summary>
    public static void CountFirst()
    {
        if (Count < First)
            Count++;
    }
}
