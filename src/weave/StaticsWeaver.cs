using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;

namespace Weave;

/// <summary>
/// Lets static fields start afresh after a reset. Each class notes the generation in which it was initialised; whoever
/// uses one of its static fields first calls its &lt;Fresh&gt;, which initialises the class again when that is due.
/// </summary>
internal sealed class StaticsWeaver(Woven woven)
{
    private const string Fresh = "<Fresh>";
    private const MethodAttributes Helper = MethodAttributes.Static | MethodAttributes.Private;

    private readonly TypeDefinition statics = woven.Runtime("Zuzu", "Zuzu.Statics");
    private readonly Dictionary<IMetadataScope, bool> wovenScopes = [];
    private HashSet<TypeDefinition> renewable = [];

    public void Weave(bool ownClasses)
    {
        if (ownClasses)
            renewable = [.. woven.WrittenTypes.Where(type => type != statics && type.Fields.Any(IsRenewable))];

        foreach (var method in woven.Types.SelectMany(type => type.Methods).Where(method => method.HasBody))
            GuardUses(method);
        foreach (var type in renewable)
            MakeRenewable(type);
    }

    // the named values of a value type, like Color.White, stay the constants that they are
    private static bool IsRenewable(FieldDefinition field) => field.IsStatic && !field.IsLiteral && field.InitialValue.Length == 0
        && !(field.IsInitOnly && field.DeclaringType.IsValueType && field.FieldType == field.DeclaringType);

    private void GuardUses(MethodDefinition method)
    {
        var uses = method.Body.Instructions.Where(instruction => IsUse(method, instruction)).ToList();
        var entersClass = renewable.Contains(method.DeclaringType) && RunsStaticConstructor(method);
        if (uses.Count == 0 && !entersClass)
            return;

        method.Body.SimplifyMacros();
        var il = method.Body.GetILProcessor();
        foreach (var use in uses)
        {
            var start = use.Previous?.OpCode.Code == Code.Volatile ? use.Previous : use;
            il.CallBefore(start, FreshOf(((FieldReference)use.Operand).DeclaringType));
        }
        if (entersClass)
            il.CallBefore(method.Body.Instructions[0], FreshOf(method.DeclaringType.Own()));
        method.Body.OptimizeMacros();
    }

    private bool IsUse(MethodDefinition method, Instruction instruction)
    {
        if (instruction.OpCode.Code is not (Code.Ldsfld or Code.Ldsflda or Code.Stsfld))
            return false;

        var field = (FieldReference)instruction.Operand;
        if (field.DeclaringType.GetElementType() is TypeDefinition own)
            return renewable.Contains(own) && IsRenewable(field.Resolve()) && method != own.GetStaticConstructor();
        return IsWoven(field.DeclaringType.Scope) && field.Resolve() is { IsInitOnly: false } other
            && other.DeclaringType.Methods.Any(found => found.Name == Fresh);
    }

    private bool IsWoven(IMetadataScope scope)
    {
        if (!wovenScopes.TryGetValue(scope, out var known))
        {
            var assembly = woven.Module.AssemblyResolver.Resolve((AssemblyNameReference)scope);
            wovenScopes[scope] = known = assembly.MainModule.GetType(Woven.Name) != null;
        }
        return known;
    }

    // a written static constructor, unlike initialisers alone, also runs before the first static method or new object
    private static bool RunsStaticConstructor(MethodDefinition method) => !method.DeclaringType.IsBeforeFieldInit
        && method.DeclaringType.GetStaticConstructor() is { } constructor && method != constructor
        && (method.IsStatic || method.IsConstructor);

    private MethodReference FreshOf(TypeReference type) => new(Fresh, woven.Module.TypeSystem.Void, type);

    private void MakeRenewable(TypeDefinition type)
    {
        var fields = type.Fields.Where(IsRenewable).ToList();
        foreach (var field in fields)
            field.IsInitOnly = false;

        var generation = new FieldDefinition("<Generation>", FieldAttributes.Static | FieldAttributes.Private, woven.Module.TypeSystem.Int32);
        type.Fields.Add(generation);
        var initialise = AddInitialise(type, fields, generation);
        var renew = AddRenew(type, generation, initialise);
        AddFresh(type, generation, renew);
    }

    // all fields back to nothing, then the initialisers as the compiler left them
    private MethodDefinition AddInitialise(TypeDefinition type, List<FieldDefinition> fields, FieldDefinition generation)
    {
        var initialise = type.AddMethod("<Initialise>", Helper, woven.Module.TypeSystem.Void);
        var il = initialise.Body.GetILProcessor();
        foreach (var field in fields)
        {
            il.Emit(OpCodes.Ldsflda, field.Own());
            il.Emit(OpCodes.Initobj, field.FieldType);
        }
        if (type.GetStaticConstructor() is { } constructor)
        {
            il.Emit(OpCodes.Call, constructor.Own());
            NoteGeneration(constructor, generation);
        }
        il.Emit(OpCodes.Ret);
        return initialise;
    }

    private void NoteGeneration(MethodDefinition constructor, FieldDefinition generation)
    {
        var il = constructor.Body.GetILProcessor();
        var first = constructor.Body.Instructions[0];
        il.InsertBefore(first, il.Create(OpCodes.Ldsfld, generation.Own()));
        il.InsertBefore(first, il.Create(OpCodes.Call, woven.Runtime(statics, "Begin")));
        il.InsertBefore(first, il.Create(OpCodes.Stsfld, generation.Own()));
    }

    private MethodDefinition AddRenew(TypeDefinition type, FieldDefinition generation, MethodDefinition initialise)
    {
        var statically = woven.Runtime(statics, "Renew");
        var action = statically.Parameters[2].ParameterType;
        var newAction = new MethodReference(".ctor", woven.Module.TypeSystem.Void, action) { HasThis = true };
        newAction.Parameters.Add(new ParameterDefinition(woven.Module.TypeSystem.Object));
        newAction.Parameters.Add(new ParameterDefinition(woven.Module.TypeSystem.IntPtr));

        var renew = type.AddMethod("<Renew>", Helper, woven.Module.TypeSystem.Void);
        var il = renew.Body.GetILProcessor();
        il.Emit(OpCodes.Ldsflda, generation.Own());
        il.Emit(OpCodes.Ldtoken, type.Own());
        il.Emit(OpCodes.Ldnull);
        il.Emit(OpCodes.Ldftn, initialise.Own());
        il.Emit(OpCodes.Newobj, newAction);
        il.Emit(OpCodes.Call, statically);
        il.Emit(OpCodes.Ret);
        return renew;
    }

    private void AddFresh(TypeDefinition type, FieldDefinition generation, MethodDefinition renew)
    {
        var fresh = type.AddMethod(Fresh, MethodAttributes.Static | MethodAttributes.Public, woven.Module.TypeSystem.Void);
        fresh.AggressiveInlining = true;
        var il = fresh.Body.GetILProcessor();
        var end = il.Create(OpCodes.Ret);
        il.Emit(OpCodes.Ldsfld, woven.Module.ImportReference(statics.Fields.Single(field => field.Name == "Generation")));
        il.Emit(OpCodes.Ldsfld, generation.Own());
        il.Emit(OpCodes.Beq_S, end);
        il.Emit(OpCodes.Call, renew.Own());
        il.Append(end);
    }
}
