using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;

namespace Weave;

/// <summary>
/// Gives every method, accessor and constructor of the written classes a patch slot: a static field that is 0 as long as
/// the method is itself. On entry the method looks there; what calls the patch stands in a method of its own, so that
/// the original grows by a few bytes only.
/// </summary>
internal sealed class SlotWeaver
{
    private const int HiddenLine = 0xfeefee;
    private const int AlwaysInlined = 16; // up to this many bytes of IL the runtime inlines every method

    private readonly Woven woven;
    private readonly ModuleDefinition module;
    private readonly MethodReference holds;
    private readonly MethodReference call;
    private readonly MethodReference convert;
    private readonly MethodReference attribute;

    public SlotWeaver(Woven woven)
    {
        this.woven = woven;
        module = woven.Module;
        var slot = woven.Runtime("Zuzu", "Zuzu.PatchSlot");
        holds = woven.Runtime(slot, "Holds");
        call = woven.Runtime(slot, "Call");
        convert = woven.Runtime(slot, "As");
        attribute = woven.Runtime(woven.Runtime("Zuzu", "Zuzu.PatchSlotAttribute"), ".ctor");
    }

    public void Weave()
    {
        foreach (var type in woven.WrittenTypes.Where(type => type is { IsClass: true, IsValueType: false, IsInterface: false }))
        {
            foreach (var method in type.Methods.Where(HasSlot).ToList())
                AddSlot(method);
        }
    }

    private static bool HasSlot(MethodDefinition method)
    {
        var isAccessor = method.IsGetter || method.IsSetter || method.IsAddOn || method.IsRemoveOn;
        return method.HasBody && !method.Name.StartsWith('<') && method.Name != ".cctor"
            && (isAccessor || !Woven.IsGenerated(method))
            && IsObject(method.ReturnType) && method.Parameters.All(parameter => IsObject(ValueOf(parameter)));
    }

    // pointers, references and spans cannot be handed to a patch
    private static bool IsObject(TypeReference type)
    {
        type = Plain(type);
        return !type.IsPointer && !type.IsFunctionPointer && !type.IsByReference
            && !(type.IsValueType && !type.IsPrimitive && Woven.Has(type.Resolve(), "IsByRefLikeAttribute"));
    }

    private static TypeReference Plain(TypeReference type) => type is IModifierType modified ? Plain(modified.ElementType) : type;

    private static TypeReference ValueOf(ParameterDefinition parameter) =>
        Plain(parameter.ParameterType) is ByReferenceType reference ? reference.ElementType : parameter.ParameterType;

    private void AddSlot(MethodDefinition method)
    {
        var slot = new FieldDefinition($"{woven.Class.Fields.Count}", FieldAttributes.Static | FieldAttributes.Public, module.TypeSystem.Int32);
        var number = new CustomAttributeArgument(module.TypeSystem.Int32, woven.Class.Fields.Count);
        woven.Class.Fields.Add(slot);
        method.CustomAttributes.Add(new CustomAttribute(attribute) { ConstructorArguments = { number } });

        if (method.Body.CodeSize <= AlwaysInlined && !method.NoInlining)
            method.AggressiveInlining = true;
        LookOnEntry(method, slot, AddPatched(method, slot));
    }

    private void LookOnEntry(MethodDefinition method, FieldDefinition slot, MethodDefinition patched)
    {
        var il = method.Body.GetILProcessor();
        var body = method.IsConstructor ? AfterBaseConstructor(method) : method.Body.Instructions[0];
        var entry = il.Create(OpCodes.Ldsfld, slot);
        HideEntry(method, entry, body);

        Add(entry);
        Add(il.Create(OpCodes.Brfalse, body));
        if (method.DeclaringType.HasGenericParameters)
        {
            Add(il.Create(OpCodes.Ldsfld, slot));
            Add(il.Create(OpCodes.Ldtoken, method.DeclaringType.Own()));
            Add(il.Create(OpCodes.Call, holds));
            Add(il.Create(OpCodes.Brfalse, body));
        }
        if (method.HasThis)
            Add(il.Create(OpCodes.Ldarg, method.Body.ThisParameter));
        foreach (var parameter in method.Parameters)
            Add(il.Create(OpCodes.Ldarg, parameter));
        Add(il.Create(OpCodes.Call, patched.Own()));
        Add(il.Create(OpCodes.Ret));
        method.Body.OptimizeMacros();

        void Add(Instruction instruction) => il.InsertBefore(body, instruction);
    }

    private static Instruction AfterBaseConstructor(MethodDefinition constructor)
    {
        var type = constructor.DeclaringType;
        return constructor.Body.Instructions.First(instruction => instruction.OpCode == OpCodes.Call
            && instruction.Operand is MethodReference { Name: ".ctor" } called
            && (called.DeclaringType.FullName == type.BaseType.FullName || called.DeclaringType.GetElementType() == type)).Next;
    }

    // the look at the slot belongs to no line, so that stepping, breakpoints and coverage see the written code only
    private static void HideEntry(MethodDefinition method, Instruction entry, Instruction body)
    {
        var points = method.DebugInformation.SequencePoints;
        if (points.Count == 0)
            return;

        var next = points.TakeWhile(point => point.Offset < body.Offset).Count();
        if (next == points.Count || points[next].Offset != body.Offset)
            points.Insert(next, At(body, points[next - 1]));
        points.Insert(next, new SequencePoint(entry, points[next].Document) { StartLine = HiddenLine, EndLine = HiddenLine });
    }

    private static SequencePoint At(Instruction instruction, SequencePoint like) => new(instruction, like.Document)
    {
        StartLine = like.StartLine,
        StartColumn = like.StartColumn,
        EndLine = like.EndLine,
        EndColumn = like.EndColumn,
    };

    // the same parameters and result as the method, and a body that hands them to the patch and back
    private MethodDefinition AddPatched(MethodDefinition method, FieldDefinition slot)
    {
        var attributes = MethodAttributes.Private | (method.IsStatic ? MethodAttributes.Static : 0);
        var patched = method.DeclaringType.AddMethod($"<{method.Name}>patched", attributes, Plain(method.ReturnType));
        patched.NoInlining = true;
        foreach (var parameter in method.GenericParameters)
            patched.GenericParameters.Add(Copy(parameter, patched));
        foreach (var parameter in method.Parameters)
            patched.Parameters.Add(new ParameterDefinition(parameter.ParameterType));

        var arguments = new VariableDefinition(new ArrayType(module.TypeSystem.Object));
        patched.Body.Variables.Add(arguments);
        patched.Body.InitLocals = true;
        var il = patched.Body.GetILProcessor();
        PackArguments(il, patched, arguments);

        il.Emit(OpCodes.Ldsfld, slot);
        il.Emit(OpCodes.Ldtoken, method.Own());
        il.Emit(OpCodes.Ldtoken, method.DeclaringType.Own());
        il.Emit(method.HasThis ? OpCodes.Ldarg_0 : OpCodes.Ldnull);
        il.Emit(OpCodes.Ldloc, arguments);
        var isVoid = patched.ReturnType.MetadataType == MetadataType.Void;
        il.Emit(OpCodes.Call, For(call, isVoid ? module.TypeSystem.Object : patched.ReturnType));
        if (isVoid)
            il.Emit(OpCodes.Pop);

        UnpackReferences(il, patched, arguments);
        il.Emit(OpCodes.Ret);
        patched.Body.OptimizeMacros();
        return patched;
    }

    private static GenericParameter Copy(GenericParameter parameter, MethodDefinition owner)
    {
        var copy = new GenericParameter(parameter.Name, owner) { Attributes = parameter.Attributes };
        foreach (var constraint in parameter.Constraints)
            copy.Constraints.Add(new GenericParameterConstraint(constraint.ConstraintType));
        return copy;
    }

    private void PackArguments(ILProcessor il, MethodDefinition patched, VariableDefinition arguments)
    {
        il.Emit(OpCodes.Ldc_I4, patched.Parameters.Count);
        il.Emit(OpCodes.Newarr, module.TypeSystem.Object);
        il.Emit(OpCodes.Stloc, arguments);
        foreach (var parameter in patched.Parameters)
        {
            il.Emit(OpCodes.Ldloc, arguments);
            il.Emit(OpCodes.Ldc_I4, parameter.Index);
            il.Emit(OpCodes.Ldarg, parameter);
            if (IsReference(parameter))
                il.Emit(OpCodes.Ldobj, ValueOf(parameter));
            il.Emit(OpCodes.Box, ValueOf(parameter));
            il.Emit(OpCodes.Stelem_Ref);
        }
    }

    private void UnpackReferences(ILProcessor il, MethodDefinition patched, VariableDefinition arguments)
    {
        foreach (var parameter in patched.Parameters.Where(IsReference))
        {
            il.Emit(OpCodes.Ldarg, parameter);
            il.Emit(OpCodes.Ldloc, arguments);
            il.Emit(OpCodes.Ldc_I4, parameter.Index);
            il.Emit(OpCodes.Ldelem_Ref);
            il.Emit(OpCodes.Call, For(convert, ValueOf(parameter)));
            il.Emit(OpCodes.Stobj, ValueOf(parameter));
        }
    }

    private static bool IsReference(ParameterDefinition parameter) => Plain(parameter.ParameterType).IsByReference;

    private static GenericInstanceMethod For(MethodReference method, TypeReference type) => new(method) { GenericArguments = { type } };
}
