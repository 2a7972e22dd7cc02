namespace Stage;

/// <summary>Marks a class or struct whose public fields are written in scene files as the items of a list.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RecordAttribute : Attribute;
