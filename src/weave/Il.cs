using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Weave;

/// <summary>Members as code inside their own class names them, which in a generic class means with its type parameters.</summary>
internal static class Il
{
    public static TypeReference Own(this TypeDefinition type)
    {
        if (!type.HasGenericParameters)
            return type;

        var own = new GenericInstanceType(type);
        foreach (var parameter in type.GenericParameters)
            own.GenericArguments.Add(parameter);
        return own;
    }

    public static FieldReference Own(this FieldDefinition field) =>
        new(field.Name, field.FieldType, field.DeclaringType.Own());

    public static MethodReference Own(this MethodDefinition method)
    {
        var own = new MethodReference(method.Name, method.ReturnType, method.DeclaringType.Own()) { HasThis = method.HasThis };
        foreach (var parameter in method.Parameters)
            own.Parameters.Add(new ParameterDefinition(parameter.ParameterType));
        if (!method.HasGenericParameters)
            return own;

        var instance = new GenericInstanceMethod(own);
        foreach (var parameter in method.GenericParameters)
        {
            own.GenericParameters.Add(new GenericParameter(own));
            instance.GenericArguments.Add(parameter);
        }
        return instance;
    }

    public static MethodDefinition AddMethod(this TypeDefinition type, string name, MethodAttributes attributes, TypeReference result)
    {
        var method = new MethodDefinition(name, attributes | MethodAttributes.HideBySig, result);
        type.Methods.Add(method);
        return method;
    }

    /// <summary>Puts a call in front of an instruction; jumps to the instruction reach the call first.</summary>
    public static void CallBefore(this ILProcessor il, Instruction instruction, MethodReference method)
    {
        var moved = il.Create(OpCodes.Nop);
        (moved.OpCode, moved.Operand) = (instruction.OpCode, instruction.Operand);
        (instruction.OpCode, instruction.Operand) = (OpCodes.Call, method);
        il.InsertAfter(instruction, moved);
    }
}
