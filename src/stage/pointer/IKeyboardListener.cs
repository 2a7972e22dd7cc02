namespace Stage;

/// <summary>A component that gets all keys and text while its object is selected, and makes of them what it likes.</summary>
public interface IKeyboardListener
{
    /// <summary>Where text would go now; null when none is wanted.</summary>
    SceneObject? TextPlace { get; }

    void Press(Key key);

    void Write(string text);

    /// <inheritdoc cref="Field.Compose"/>
    void Compose(string unfinished);
}
