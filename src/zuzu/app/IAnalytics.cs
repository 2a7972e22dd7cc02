namespace Zuzu;

/// <summary>The service that counts what users do. Without one nothing is counted.</summary>
public interface IAnalytics
{
    void Event(string name, IReadOnlyDictionary<string, string> attributes);
}
