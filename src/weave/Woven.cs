using Mono.Cecil;

namespace Weave;

/// <summary>The assembly at work, and the class that is added to it: its presence says that the assembly is woven.</summary>
internal sealed class Woven
{
    public const string Name = "<Woven>";

    public Woven(ModuleDefinition module)
    {
        Module = module;
        Types = [.. module.GetTypes()];
        Class = new TypeDefinition("", Name, TypeAttributes.Abstract | TypeAttributes.Sealed | TypeAttributes.BeforeFieldInit,
            module.TypeSystem.Object);
        module.Types.Add(Class);
    }

    public ModuleDefinition Module { get; }

    /// <summary>All types that were compiled, nested ones too.</summary>
    public TypeDefinition[] Types { get; }

    public TypeDefinition Class { get; }

    /// <summary>What people wrote, without what the compiler made of lambdas, iterators and the like.</summary>
    public IEnumerable<TypeDefinition> WrittenTypes => Types.Where(type => type.Name != "<Module>" && !IsGenerated(type));

    public static bool IsGenerated(IMemberDefinition? member) => member != null
        && (Has(member, "CompilerGeneratedAttribute") || (member is TypeDefinition && IsGenerated(member.DeclaringType)));

    public static bool Has(ICustomAttributeProvider member, string attribute) =>
        member.HasCustomAttributes && member.CustomAttributes.Any(found => found.AttributeType.Name == attribute);

    /// <summary>A class of ours that woven code calls, from this assembly or the one that it belongs to.</summary>
    public TypeDefinition Runtime(string assembly, string name) => Module.GetType(name)
        ?? Module.AssemblyResolver.Resolve(new AssemblyNameReference(assembly, null)).MainModule.GetType(name);

    public MethodReference Runtime(TypeDefinition type, string method) =>
        Module.ImportReference(type.Methods.Single(found => found.Name == method));
}
