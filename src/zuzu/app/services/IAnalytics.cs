namespace Zuzu;

/// <summary>The service that counts what users do. Without one nothing is counted.</summary>
public interface IAnalytics
{
    /// <summary>Begins once a parent has agreed.</summary>
    void Start();

    void Event(string name, IReadOnlyDictionary<string, string> attributes);

    void BeginPage(string name);

    void EndPage(string name);

    void SignIn(string userId);

    /// <summary>The app was put away (true), or is back.</summary>
    void Pause(bool paused);
}
