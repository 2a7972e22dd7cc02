using System.Text.Json.Nodes;

namespace School;

/// <summary>
/// One subject of the school: its tables and the paths it answers. Every class derived from this one takes part;
/// nothing else registers it.
/// </summary>
abstract class Area(SchoolServer school)
{
    protected SchoolServer School { get; } = school;

    protected Store Store => School.Store;

    protected long Now => School.Clock.Seconds;

    /// <summary>The steps that build this area's tables. A step that has shipped never changes; later ones follow it.</summary>
    public virtual FormattableString[] Tables => [];

    /// <summary>Names the paths that this area answers, and who does.</summary>
    public virtual void Open(Doors doors)
    {
    }

    /// <summary>Adds to the home page what this area has to tell a child there.</summary>
    public virtual void AddToHome(string user, JsonObject home)
    {
    }
}
