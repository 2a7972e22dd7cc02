using System.Runtime.CompilerServices;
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

    /// <summary>
    /// Deletes the rows of a table whose time is up. One that would last longer than any does was noted while the clock was ahead.
    /// </summary>
    /// <param name="life">How many seconds a row lasts.</param>
    protected void DropExpired(string table, int life) => Store.Run(FormattableStringFactory.Create(
        $"delete from {table} where until < {{0}} or until > {{1}}", Now, Now + life));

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
