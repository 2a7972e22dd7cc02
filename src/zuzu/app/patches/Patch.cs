using System.Reflection;

namespace Zuzu;

/// <summary>
/// Runs in place of a method. <paramref name="self"/> is its object (null for a static method); what is written to
/// <paramref name="arguments"/> reaches the caller's ref and out variables. The result may be any kind of number where
/// the method gives a number.
/// </summary>
public delegate object? Patch(MethodBase method, object? self, object?[] arguments);
