namespace Zuzu;

/// <summary>Brings notices from the server while the app is closed.</summary>
public interface IPush
{
    /// <summary>Begins once a parent has agreed.</summary>
    /// <param name="address">Takes the id under which this device gets notices; from then on it is the device's for the servers.</param>
    /// <param name="pressed">Hears which notice the user pressed.</param>
    void Start(Action<string> address, Action<string> pressed);
}
