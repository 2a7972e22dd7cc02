using Stage;

namespace Zuzu;

/// <summary>Templates by their names; a derived pool fills it.</summary>
public abstract class Templates_Cool<T> : SingleFramework<T> where T : Templates_Cool<T>, new()
{
    public Dictionary<string, _Template> dicTemplates { get; } = [];

    public _Template? GetTemplateByName(string IndexName) => dicTemplates.GetValueOrDefault(IndexName);
}

public sealed record _Template(int template_ID, string template_Name, SceneObject template_Object);
