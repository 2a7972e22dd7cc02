using System.Reflection;

namespace Stage;

/// <summary>Something that happened on a component: handlers bound in the scene file stay, those added by code come and go.</summary>
public abstract class SignalBase
{
    /// <summary>
    /// A call that a scene file binds: an operation of an object's components, or of the object itself, with one argument or none;
    /// or a property with its new value. Without an argument it takes what the event brings.
    /// </summary>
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
            var known = Owners(target).SelectMany(each => each.GetType().GetMethods()).Select(method => method.Name.Replace("set_", "")).Distinct();
            throw new FormatException($"'{target}' has no operation '{name}'; perhaps {Names.OneOf(known, name)}");
        }
        if (!string.IsNullOrEmpty(argument) && operation.GetParameters().Length == 0)
            throw new FormatException($"{name} takes no argument");
        if (!string.IsNullOrEmpty(argument))
            Values.Read(argument, operation.GetParameters()[0].ParameterType);
    }

    private static IEnumerable<object> Owners(SceneObject target) => target.Components.Append<object>(target);

    private static MethodInfo? FindOperation(SceneObject target, string name, out object owner)
    {
        foreach (var each in Owners(target))
            if (Array.Find(each.GetType().GetMethods(), method => method.Name == name || method.Name == "set_" + name) is { } found
                && !found.IsDefined(typeof(CodeOnlyAttribute)) && found.GetParameters().Count(parameter => !parameter.IsOptional) <= 1)
            {
                owner = each;
                return found;
            }
        owner = target;
        return null;
    }

    private static void Invoke(Binding binding, object? value)
    {
        var operation = FindOperation(binding.Target, binding.Operation, out var owner)
            ?? throw new MissingMethodException($"'{binding.Target}' has no operation '{binding.Operation}'");
        var parameters = operation.GetParameters();
        var arguments = Array.ConvertAll(parameters, parameter => parameter.DefaultValue);
        if (parameters is [var first, ..] && binding.Argument != null)
            arguments[0] = Values.Read(binding.Argument, first.ParameterType);
        else if (parameters is [{ IsOptional: false }, ..])
            arguments[0] = value;
        Engine.Current.RunAs(owner as Component ?? Engine.Current.Running, (operation, owner, arguments),
            static call => call.operation.Invoke(call.owner, BindingFlags.DoNotWrapExceptions, null, call.arguments, null));
    }
}

/// <inheritdoc/>
public sealed class Signal : SignalBase
{
    private readonly Signal<bool> inner = new();

    public void Add(Action handler) => inner.Add(handler, _ => handler());

    public void Remove(Action handler) => inner.Remove(handler);

    /// <inheritdoc cref="Signal{T}.HasHandlers"/>
    public bool HasHandlers => inner.HasHandlers || Bound.Count > 0;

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
public class Signal<T> : SignalBase
{
    /// <summary>
    /// Each is heard as long as its owner is there. Never changed, only replaced, so that handlers may come and go while it is raised.
    /// </summary>
    private (Delegate Key, Action<T> Call, object? Owner)[] handlers = [];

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
        foreach (var handler in handlers)
            if (IsLive(handler))
                Engine.Current.RunAs(handler.Owner as Component, value, handler.Call);
    }

    /// <summary>Whether anybody would hear it.</summary>
    public bool HasHandlers => Array.Exists(handlers, IsLive) || Bound.Count > 0;

    /// <summary>An operation of a component or an object belongs to that, anything else to whoever adds it.</summary>
    internal void Add(Delegate key, Action<T> call) =>
        handlers = [.. handlers.Where(IsLive), (key, call, key.Target is Component or SceneObject ? key.Target : Engine.Current.Running)];

    internal void Remove(Delegate key)
    {
        var place = Array.FindIndex(handlers, handler => handler.Key == key);
        if (place >= 0)
            handlers = [.. handlers[..place], .. handlers[(place + 1)..]];
    }

    private static bool IsLive((Delegate Key, Action<T> Call, object? Owner) handler) =>
        handler.Owner is not (Component { Removed: true } or SceneObject { Removed: true });
}
