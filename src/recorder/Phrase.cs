namespace Recorder;

/// <summary>Words as the model spells them.</summary>
public sealed record Phrase(string Sounds, int Syllables)
{
    /// <summary>So few syllables come out slurred when they stand alone.</summary>
    public const int Short = 3;

    public bool IsShort => Syllables <= Short;

    /// <summary>With the mark that ends a sentence.</summary>
    public string Sentence => Sounds[^1] is '!' or '?' or '.' ? Sounds : Sounds.TrimEnd(',', ';', ':') + '.';
}
