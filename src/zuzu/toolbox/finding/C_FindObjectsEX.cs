using Stage;

namespace Zuzu;

/// <summary>Finds what implements an interface. It looks at every class, so it is for set-up only.</summary>
public sealed class C_FindObjectsEX : SingleFramework<C_FindObjectsEX>
{
    public C_FindObjectsEX() => isSetDontDestoryOnLoad = true;

    /// <summary>The classes of all loaded code that builds on the stage.</summary>
    public List<Type> GetAllTypesWithT<T>()
    {
        var stage = typeof(Component).Assembly;
        return [.. AppDomain.CurrentDomain.GetAssemblies()
            .Where(code => code == stage || code.GetReferencedAssemblies().Any(used => used.Name == stage.GetName().Name))
            .SelectMany(code => code.GetTypes())
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(T)))];
    }

    /// <summary>Those on active objects, class after class; one of a derived class is listed for its base too.</summary>
    public List<Component> FindComponentsWithT<T>()
    {
        var live = Scenes.All<Component>();
        return [.. GetAllTypesWithT<T>().SelectMany(type => type.IsAssignableTo(typeof(Component))
            ? live.Where(type.IsInstanceOfType)
            : throw new InvalidCastException($"{type.Name} is no component"))];
    }

    public List<object> FindObjectsWithT<T>() => [.. FindComponentsWithT<T>()];
}
