using System.Reflection;
using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Interop;

namespace Zuzu;

/// <summary>How scripts see the objects of a class: with the private members too, because a repair needs what the method used.</summary>
internal sealed class LuaObject : StandardUserDataDescriptor
{
    public const BindingFlags Everything = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    public LuaObject(Type type) : base(type, InteropAccessMode.LazyOptimized)
    {
        for (var each = type; each != null && PatchNames.IsOurs(each.Assembly); each = each.BaseType)
            foreach (var member in each.GetMembers(Everything | BindingFlags.DeclaredOnly).Where(member => !member.Name.Contains('<')))
                AddHidden(member);
    }

    public override DynValue? Index(Script script, object? obj, DynValue index, bool isDirectIndexing)
    {
        var value = LuaFunction.Guard(() => base.Index(script, obj, index, isDirectIndexing));
        return value is { Type: DataType.ClrFunction } method ? LuaFunction.Callback(method.Callback.ClrCallback) : value;
    }

    public override bool SetIndex(Script script, object? obj, DynValue index, DynValue value, bool isDirectIndexing) =>
        LuaFunction.Guard(() => base.SetIndex(script, obj, index, value, isDirectIndexing));

    /// <summary>A class is called to make an object.</summary>
    public override DynValue? MetaIndex(Script script, object? obj, string metaname)
    {
        if (obj != null || metaname != "__call")
            return base.MetaIndex(script, obj, metaname);
        var make = base.Index(script, null, DynValue.NewString("__new"), true).Callback;
        return LuaFunction.Callback((context, arguments) => make.Invoke(context, arguments.GetArray(1)));
    }

    private void AddHidden(MemberInfo member)
    {
        switch (member)
        {
            case FieldInfo { IsPublic: false } field when !HasMember(field.Name):
                AddMember(field.Name, new FieldMemberDescriptor(field, AccessMode));
                break;
            case PropertyInfo property when !HasMember(property.Name) && property.GetIndexParameters().Length == 0:
                AddMember(property.Name, new PropertyMemberDescriptor(property, AccessMode, property.GetMethod, property.SetMethod));
                break;
            case MethodInfo { IsPublic: false, IsSpecialName: false } method when MethodMemberDescriptor.CheckMethodIsCompatible(method, false):
                AddMember(method.Name, new MethodMemberDescriptor(method, AccessMode));
                break;
        }
    }
}
