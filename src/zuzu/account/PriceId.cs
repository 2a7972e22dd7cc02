namespace Zuzu;

/// <summary>The study stages by the numbers that the school knows them by.</summary>
public static class PriceId
{
    /// <summary>From preschool to primary school, 幼升小.</summary>
    public const int Preschool = 27;

    public const int FirstGrade = 1;
    public const int SecondGrade = 44;
}
