using System.Linq.Expressions;
using System.Runtime.ExceptionServices;
using MoonSharp.Interpreter;

namespace Zuzu;

/// <summary>Calls between C# and scripts, in which errors stay what they were.</summary>
internal static class LuaFunction
{
    /// <summary>Calls a script's function. An error of C# code that it called comes out as itself, another one with its line.</summary>
    public static DynValue Run(this Closure function, params object?[] arguments) =>
        Enter(() => function.Call(arguments));

    public static T Enter<T>(Func<T> script)
    {
        try
        {
            return script();
        }
        catch (InterpreterException error)
        {
            if (error.InnerException is { } own)
                ExceptionDispatchInfo.Throw(own);
            throw new LuaException(error);
        }
    }

    /// <summary>Runs C# code for a script, which can catch its errors.</summary>
    public static T Guard<T>(Func<T> code)
    {
        try
        {
            return code();
        }
        catch (Exception error) when (error is not InterpreterException)
        {
            throw new ScriptRuntimeException(error);
        }
    }

    /// <summary>C# code that a script can call by name.</summary>
    public static DynValue Callback(Func<ScriptExecutionContext, CallbackArguments, DynValue> code) =>
        DynValue.NewCallback((context, arguments) => Guard(() => code(context, arguments)));

    /// <summary>A script's function as a delegate of C#.</summary>
    public static Delegate As(Type type, Closure function)
    {
        var invoke = type.GetMethod("Invoke")!;
        var parameters = invoke.GetParameters().Select(parameter => Expression.Parameter(parameter.ParameterType)).ToArray();
        var arguments = Expression.NewArrayInit(typeof(object), parameters.Select(parameter => Expression.Convert(parameter, typeof(object))));
        Expression call = Expression.Call(typeof(LuaFunction), nameof(Result), null,
            Expression.Constant(function), Expression.Constant(invoke.ReturnType), arguments);
        if (invoke.ReturnType != typeof(void))
            call = Expression.Call(typeof(PatchSlot), nameof(PatchSlot.As), [invoke.ReturnType], call);
        return Expression.Lambda(type, call, parameters).Compile();
    }

    /// <summary>What a script gave, for a C# type; numbers are left to <see cref="PatchSlot.As{T}"/>.</summary>
    public static object? For(this DynValue value, Type type) => value.Type switch
    {
        DataType.Nil or DataType.Void => null,
        DataType.Number => value.Number,
        DataType.Function when type.IsSubclassOf(typeof(MulticastDelegate)) => As(type, value.Function),
        _ => Enter(() => value.ToObject(type)),
    };

    private static object? Result(Closure function, Type type, object?[] arguments)
    {
        var result = function.Run(arguments);
        return type == typeof(void) ? null : result.ToScalar().For(type);
    }
}
