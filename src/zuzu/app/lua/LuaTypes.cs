using System.Reflection;
using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Interop;
using MoonSharp.Interpreter.Interop.RegistrationPolicies;

namespace Zuzu;

/// <summary>Opens every C# class to scripts when they first meet it.</summary>
internal sealed class LuaTypes : IRegistrationPolicy
{
    public static void Open() => UserData.RegistrationPolicy = new LuaTypes();

    public bool AllowTypeAutoRegistration(Type type) => true;

    public IUserDataDescriptor? HandleRegistration(IUserDataDescriptor? newDescriptor, IUserDataDescriptor? oldDescriptor)
    {
        if (oldDescriptor != null || newDescriptor is not StandardUserDataDescriptor { Type: var type })
            return oldDescriptor ?? newDescriptor;
        AcceptFunctionsFor(type);
        return new LuaObject(type);
    }

    /// <summary>Lets scripts hand a function to whatever member of a class takes a delegate.</summary>
    private static void AcceptFunctionsFor(Type type)
    {
        var taken = type.GetMembers(LuaObject.Everything).SelectMany(member => member switch
        {
            FieldInfo field => [field.FieldType],
            MethodBase method => method.GetParameters().Select(parameter => parameter.ParameterType),
            _ => Enumerable.Empty<Type>(),
        });
        foreach (var handler in taken.Where(each => each.IsSubclassOf(typeof(MulticastDelegate)) && !each.ContainsGenericParameters).Distinct())
            Script.GlobalOptions.CustomConverters.SetScriptToClrCustomConversion(DataType.Function, handler,
                function => LuaFunction.As(handler, function.Function));
    }
}
