namespace Zuzu;

/// <summary>A row of a configuration table. Its properties, in their order, are the columns.</summary>
public abstract class ConfigBase;
