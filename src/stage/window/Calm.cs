namespace Stage;

/// <summary>
/// Marks a page that is left open for long while figures merely breathe on it. Where the processor has to draw, such a page is
/// drawn less often once nobody has touched it for a while; its steps go on as ever.
/// </summary>
public sealed class Calm : Component
{
    protected internal override void OnShown() => Engine.CalmPages++;

    protected internal override void OnHidden() => Engine.CalmPages--;
}
