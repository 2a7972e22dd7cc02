namespace Stage;

public sealed partial class SceneObject
{
    /// <summary>An object below this one by its path ("Panel/Button (1)"); hidden ones too.</summary>
    public SceneObject? Find(string path)
    {
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path.AsSpan() : path.AsSpan(0, cut);
        foreach (var child in children)
        {
            if (!name.SequenceEqual(child.Name))
                continue;
            if (cut < 0)
                return child;
            if (child.Find(path[(cut + 1)..]) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The component of a class at a path below this object.</summary>
    public T? Find<T>(string path) where T : class => Find(path)?.Get<T>();

    /// <summary>The component whose class has a name: for scripts, which cannot name a class in any other way.</summary>
    public Component? ComponentNamed(string className) => components.Find(component => component.GetType().Name == className);

    /// <summary>The first object of a name here or anywhere below; hidden ones too.</summary>
    public SceneObject? FindDeep(string name) => Tree().FirstOrDefault(each => each.Name == name);

    /// <summary>The nearest component of a class, here or above.</summary>
    public T? Above<T>() where T : class
    {
        for (var above = this; above != null; above = above.Parent)
            if (above.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>All components of a class here and below, in the order of the tree; hidden ones too if asked for.</summary>
    public List<T> All<T>(bool hidden = true) where T : class
    {
        var found = new List<T>();
        Gather(found, hidden);
        return found;
    }

    /// <summary>The paths of all objects below, as <see cref="Find(string)"/> takes them.</summary>
    internal IEnumerable<string> Paths() =>
        children.SelectMany(child => child.Paths().Select(path => $"{child.Name}/{path}").Prepend(child.Name));

    internal IEnumerable<SceneObject> Tree() => children.SelectMany(child => child.Tree()).Prepend(this);

    internal IEnumerable<SceneObject> ShowingTree() =>
        children.Where(child => child.Showing).SelectMany(child => child.ShowingTree()).Prepend(this);

    /// <summary>Adds the components of a class to a list. Pages are searched in every frame: this walks their thousands of objects quickly.</summary>
    internal void Gather<T>(List<T> found, bool hidden) where T : class
    {
        foreach (var component in components)
            if (component is T wanted)
                found.Add(wanted);
        foreach (var child in children)
            if (hidden || child.Showing)
                child.Gather(found, hidden);
    }
}
