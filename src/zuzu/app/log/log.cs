using Stage;

namespace Zuzu;

/// <summary>Shows the log in a field, for developers.</summary>
#pragma warning disable CS8981 // scene files and scripts know it by this name
public sealed class log : Component
#pragma warning restore CS8981
{
    [Stored(Required = true)]
    public Field text { get; set; } = null!;

    protected override void OnFirstFrame() => Engine.Logged.Add(entry => text.Text += entry.Text);
}
