using System.Reflection;

namespace Stage;

/// <summary>Something that happened on a component: handlers bound in the scene file stay, those added by code come and go.</summary>
public abstract class SignalBase
{
    /// <summary>A call that a scene file binds: a public operation of a component on some object, with an argument or none.</summary>
    public sealed record Binding(SceneObject Target, string Operation, string? Argument);

    internal List<Binding> Bound { get; } = [];

    protected void RaiseBound(object? value)
    {
        foreach (var binding in Bound)
            if (!binding.Target.Removed)
                Invoke(binding, value);
    }

    /// <summary>Refuses a binding that could not be called.</summary>
    internal static void Check(SceneObject target, string name, string? argument)
    {
        if (FindOperation(target, name, out _) is not { } operation)
        {
            var known = target.Components.SelectMany(each => each.GetType().GetMethods()).Select(method => method.Name).Distinct();
            throw new FormatException($"'{target}' has no operation '{name}'; perhaps {Names.OneOf(known, name)}");
        }
        if (!string.IsNullOrEmpty(argument) && operation.GetParameters() is not [var parameter])
            throw new FormatException($"{name} takes no argument");
        else if (!string.IsNullOrEmpty(argument))
            Values.Read(argument, operation.GetParameters()[0].ParameterType);
    }

    internal static MethodInfo? FindOperation(SceneObject target, string name, out Component? component)
    {
        foreach (var each in target.Components)
            if (Array.Find(each.GetType().GetMethods(), method => method.Name == name && method.GetParameters().Length <= 1) is { } found)
            {
                component = each;
                return found;
            }
        component = null;
        return null;
    }

    private static void Invoke(Binding binding, object? value)
    {
        var operation = FindOperation(binding.Target, binding.Operation, out var component)
            ?? throw new MissingMethodException($"'{binding.Target}' has no operation '{binding.Operation}'");
        object?[] arguments = [];
        if (operation.GetParameters() is [var parameter])
            arguments = [binding.Argument == null ? value : Values.Read(binding.Argument, parameter.ParameterType)];
        operation.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}

/// <inheritdoc/>
public sealed class Signal : SignalBase
{
    private readonly Signal<bool> inner = new();

    public void Add(Action handler) => inner.Add(handler, _ => handler());

    public void Remove(Action handler) => inner.Remove(handler);

    /// <summary>Drops all handlers added by code.</summary>
    public void Clear() => inner.Clear();

    /// <summary>Makes this the only handler added by code.</summary>
    public void Set(Action handler)
    {
        Clear();
        Add(handler);
    }

    public void Raise()
    {
        RaiseBound(null);
        inner.Raise(true);
    }
}

/// <inheritdoc/>
public sealed class Signal<T> : SignalBase
{
    /// <summary>Never changed, only replaced, so that handlers may come and go while it is raised.</summary>
    private (Delegate Key, Action<T> Call, Component? Owner)[] handlers = [];

    public void Add(Action<T> handler) => Add(handler, handler);

    public void Remove(Action<T> handler) => Remove((Delegate)handler);

    /// <inheritdoc cref="Signal.Clear"/>
    public void Clear() => handlers = [];

    /// <inheritdoc cref="Signal.Set"/>
    public void Set(Action<T> handler)
    {
        Clear();
        Add(handler);
    }

    public void Raise(T value)
    {
        RaiseBound(value);
        foreach (var (_, call, owner) in handlers)
            if (owner is not { Removed: true })
                Engine.Current.RunAs(owner, value, call);
    }

    internal bool HasHandlers => handlers.Length > 0 || Bound.Count > 0;

    internal void Add(Delegate key, Action<T> call) =>
        handlers = [.. handlers, (key, call, key.Target as Component ?? Engine.Current.Running)];

    internal void Remove(Delegate key)
    {
        var place = Array.FindIndex(handlers, handler => handler.Key == key);
        if (place >= 0)
            handlers = [.. handlers[..place], .. handlers[(place + 1)..]];
    }
}
