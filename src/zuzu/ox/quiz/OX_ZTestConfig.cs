namespace Zuzu;

/// <summary>Switches for trying the quiz out.</summary>
public sealed class OX_ZTestConfig : SingleFramework<OX_ZTestConfig>
{
    /// <summary>A revival sends its share.</summary>
    public bool IsNeedShare = true;

    /// <summary>Left for scripts; the quiz does not read it.</summary>
    public bool IsAllRightOfQuestion;

    /// <summary>A sample child runs instead of the park's.</summary>
    public bool IsTestValue;
}
