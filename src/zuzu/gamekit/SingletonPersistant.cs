namespace Zuzu;

/// <summary>A <see cref="Singleton{T}"/> that survives scene changes.</summary>
public abstract class SingletonPersistant<T> : Singleton<T> where T : SingletonPersistant<T>
{
    protected override void GameSetup()
    {
        Object.KeepAcrossScenes();
        base.GameSetup();
    }
}
