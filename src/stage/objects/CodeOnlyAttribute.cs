namespace Stage;

/// <summary>An operation that no event of a scene file may call, because it does whatever its argument says.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CodeOnlyAttribute : Attribute;
