namespace Stage;

/// <summary>The sounds of the library. Those that nobody holds any more are forgotten.</summary>
internal sealed class Clips(Library library, bool development)
{
    private static readonly string[] Endings = [".ogg", ".mp3", ".wav"];

    private readonly Dictionary<string, WeakReference<Clip>> known = [];

    public Clip Get(string name)
    {
        if (known.TryGetValue(name, out var reference) && reference.TryGetTarget(out var clip))
            return clip;
        clip = Find(name) is { } file ? Read(name, file) : Miss(name, $"is not there; perhaps {Names.OneOf(AllNames(), name)}");
        known[name] = new(clip);
        return clip;
    }

    public Clip Read(string name, byte[] file)
    {
        try
        {
            return Clip.Read(name, file);
        }
        catch (InvalidDataException error)
        {
            return Miss(name, $"is broken: {error.Message}");
        }
    }

    public void Forget(string name) => known.Remove(name);

    public bool Has(string name) => Find(name) != null;

    private byte[]? Find(string name) => Endings.Select(ending => library.Read($"sounds/{name}{ending}")).FirstOrDefault(file => file != null);

    private IEnumerable<string> AllNames() => Endings.SelectMany(ending => library.List("sounds/", ending));

    /// <summary>Two short beeps while developing, nothing at all for children.</summary>
    private Clip Miss(string name, string message)
    {
        library.Miss("sounds", name, message);
        var samples = new float[development ? Mixer.Rate / 3 : 0];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = i / 4000 % 2 == 0 ? 0.2f * MathF.Sin(i * 0.1f) : 0;
        return Clip.FromSamples(name, samples, 1, Mixer.Rate);
    }
}
