using System.Reflection;
using MoonSharp.Interpreter;

namespace Zuzu;

/// <summary>
/// What scripts find besides Lua's own functions: <c>CS.Name</c> is a class of the app, <c>patch("Class", "Member", f)</c>
/// puts f in the place of a method. f gets the object (unless the method is static) and the arguments, and gives the result,
/// then what the ref and out parameters shall be. Without f the method is itself again.
/// </summary>
internal static class LuaGlobals
{
    public static void AddTo(Script lua)
    {
        var classes = new Table(lua) { MetaTable = new Table(lua) };
        classes.MetaTable["__index"] = LuaFunction.Callback((_, given) =>
            UserData.CreateStatic(PatchNames.ClassNamed(given[1].CastToString())));
        lua.Globals["CS"] = classes;
        lua.Globals["patch"] = LuaFunction.Callback((_, given) =>
        {
            Patch(given[0].CastToString(), given[1].CastToString(), given[2]);
            return DynValue.Void;
        });
    }

    private static void Patch(string type, string member, DynValue function)
    {
        if (function.IsNil())
            PatchSlots.Remove(type, member);
        else if (function.Type == DataType.Function)
            PatchSlots.Install(type, member, (method, self, arguments) => StandIn(function.Function, method, self, arguments));
        else
            throw new ArgumentException($"{type}.{member} is patched with a function, not with a {function.Type}.");
    }

    private static object? StandIn(Closure function, MethodBase method, object? self, object?[] arguments)
    {
        var given = function.Run(method.IsStatic ? arguments : [self, .. arguments]);
        var values = new Queue<DynValue>(given.Type == DataType.Tuple ? given.Tuple : [given]);
        var result = method is MethodInfo { ReturnType: var type } && type != typeof(void) ? values.Dequeue().For(type) : null;
        foreach (var parameter in method.GetParameters().Where(parameter => parameter.ParameterType.IsByRef))
            if (values.TryDequeue(out var value))
                arguments[parameter.Position] = value.For(parameter.ParameterType.GetElementType()!);
        return result;
    }
}
