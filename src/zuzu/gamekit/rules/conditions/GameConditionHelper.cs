/*
 * Serves lists of condition references: it initialises them, adds or removes a handler for the
 * messages they listen to, and evaluates them together. It also holds the number comparison that
 * the item conditions use. Both CompareNumbers overloads reduce their operands to an order and an
 * equality, and Holds picks the answer from these two.
 */
using Stage;

namespace Zuzu;

/// <summary>Asks lists of conditions, and compares their numbers.</summary>
public static class GameConditionHelper
{
    /// <summary>
    /// The default of a field of this type is LessThan, because that is 0.
    /// </summary>
    public enum ComparisonType
    {
        LessThan = 0,
        LessThanOrEqual = 1,
        Equal = 2,
        GreaterThanOrEqual = 3,
        GreaterThan = 4,
        NotEqual = 5,
    }

    public static void InitialiseGameConditions(List<GameConditionReference> references, Component owner) =>
        GameRule.InitialiseAll(references, owner);

    public static void AddListeners(List<GameConditionReference> references, MessageListenerDelegate handler) =>
        GetListeningMessages(references).ForEach(type => GameManager.SafeAddListener(type, handler));

    /// <summary>
    /// Takes its message types from the same method as AddListeners, so the two stay paired as long
    /// as the handler is the same.
    /// </summary>
    public static void RemoveListeners(List<GameConditionReference> references, MessageListenerDelegate handler) =>
        GetListeningMessages(references).ForEach(type => GameManager.SafeRemoveListener(type, handler));

    /// <summary>Every one is asked, also after a no. A shared one that is missing does not hold.</summary>
    public static bool AllConditionsMet(List<GameConditionReference> references, Component? component = null)
    {
        // An empty list leaves this true, so having no conditions counts as met.
        var areMet = true;
        foreach (var reference in references)
            areMet &= reference.Held?.Evaluate() == true;
        return areMet;
    }

    public static bool CompareNumbers(int actual, ComparisonType comparison, int value) =>
        Holds(comparison, actual.CompareTo(value), actual == value);

    /// <summary>Numbers that differ only by rounding are equal.</summary>
    public static bool CompareNumbers(float actual, ComparisonType comparison, float value) =>
        Holds(comparison, actual.CompareTo(value), Nearly.Equal(actual, value));

    /// <summary>Whatever the list holds, it is asked in every frame.</summary>
    internal static List<Type> GetListeningMessages(List<GameConditionReference> references) => [typeof(UpdateMessage)];

    /// <summary>
    /// Equality comes in apart from the order because floats are equal within rounding, which
    /// CompareTo does not know. For 3 against 5 the order is negative, so LessThan, LessThanOrEqual
    /// and NotEqual hold. A number outside the enum throws.
    /// </summary>
    private static bool Holds(ComparisonType comparison, int order, bool areEqual) => comparison switch
    {
        ComparisonType.LessThan => order < 0,
        ComparisonType.LessThanOrEqual => order <= 0,
        ComparisonType.Equal => areEqual,
        ComparisonType.GreaterThanOrEqual => order >= 0,
        ComparisonType.GreaterThan => order > 0,
        ComparisonType.NotEqual => !areEqual,
        _ => throw new ArgumentOutOfRangeException(nameof(comparison)),
    };
}
