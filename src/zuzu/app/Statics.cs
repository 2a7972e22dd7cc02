using System.ComponentModel;

namespace Zuzu;

/// <summary>
/// Gives a running process a fresh start: after <see cref="Reset"/> every static field of the woven assemblies is
/// initialised again at its next use, in the order in which the classes are used, as in a new process.
/// </summary>
public static class Statics
{
    /// <summary>How often the statics were reset. Woven code compares it with the generation of a class.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    public static int Generation;

    /// <summary>Raised once, by the next reset: for what cannot wait until its class is used again.</summary>
    public static event Action? Resetting;

    public static void Reset()
    {
        var resetting = Resetting;
        Resetting = null;
        resetting?.Invoke();
        Generation++;
    }

    /// <summary>Initialises the class again if it is due. Needed only before reflection reads or sets a static field.</summary>
    public static void Touch(Type type) => type.GetMethod("<Fresh>", Type.EmptyTypes)?.Invoke(null, null);

    /// <summary>Called by woven code at the start of a static constructor.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    public static int Begin(int generation) => generation < 0 ? generation : Generation;

    /// <summary>
    /// Called by woven code before a class that is due is used. While its initialisers run, the generation holds their
    /// thread (negative): that thread may go on using the class, every other waits, as with a first initialisation.
    /// </summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    public static void Renew(ref int generation, RuntimeTypeHandle type, Action initialise)
    {
        var thisThread = -Environment.CurrentManagedThreadId;
        if (Volatile.Read(ref generation) == thisThread)
            return;

        lock (Type.GetTypeFromHandle(type)!)
        {
            if (generation == Generation)
                return;

            generation = thisThread;
            try
            {
                initialise();
                Volatile.Write(ref generation, Generation);
            }
            catch
            {
                generation = Generation - 1;
                throw;
            }
        }
    }
}
