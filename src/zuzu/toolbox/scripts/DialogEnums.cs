namespace Zuzu;

/// <summary>Words by which those who start conversations tell them apart.</summary>
public static class DialogEnums
{
    public enum ShowButtonType { None, NextSkip, YesNo }

    public enum DialogType { Daily, Task, Function }
}
