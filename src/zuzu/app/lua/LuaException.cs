using MoonSharp.Interpreter;

namespace Zuzu;

/// <summary>An error of a script itself, with the place where it happened.</summary>
public sealed class LuaException(InterpreterException error) : Exception(error.DecoratedMessage ?? error.Message, error);
