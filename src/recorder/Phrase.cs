namespace Recorder;

/// <summary>Words as the model spells them.</summary>
public sealed record Phrase(string Sounds, int Syllables)
{
    public bool IsShort => Syllables <= 3;

    /// <summary>With the mark that ends a sentence.</summary>
    public string Sentence => Sounds[^1] is '!' or '?' or '.' ? Sounds : Sounds.TrimEnd(',', ';', ':') + '.';
}
