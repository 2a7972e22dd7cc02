namespace Stage;

/// <summary>Gives the word: nobody understands two voices at once.</summary>
/// <remarks>What plays on unheard beneath another page has a word of its own there.</remarks>
internal sealed class Speaker
{
    private readonly List<Line> lines = [];
    private readonly List<Question> questions = [];

    private readonly record struct Line(SoundSource Source, Voice Voice, Component Owner)
    {
        public bool IsOver => Voice.Over || !IsThere(Owner);
    }

    /// <summary>Somebody is in the midst of a line, also while it pauses.</summary>
    public bool IsGiven => lines.Exists(static line => !line.IsOver);

    /// <summary>The line that was begun last; none if it was refused.</summary>
    public Voice? Latest { get; private set; }

    /// <summary>What is being said on the page that a figure stands on.</summary>
    public Voice? HeardBeside(SceneObject figure) => lines.FindLast(line => line.Voice.IsPlaying
        && (line.Owner.Object.Holds(figure) || figure.Parent?.Holds(line.Owner.Object) == true)).Voice;

    /// <summary>
    /// Lets a source speak. Refuses a page that is not there, and everybody while a line is heard that matters more,
    /// or a question waits for its answer.
    /// </summary>
    public bool Admit(SoundSource source, Voice voice)
    {
        var owner = source.SpeaksFor ?? source;
        Latest = null;
        if (!IsThere(owner) || IsAskedElsewhere() || lines.Exists(Outranks))
            return false;
        lines.Add(new(source, Latest = voice, owner));
        return true;

        bool IsAskedElsewhere() => questions.Exists(question => question.Silent == source.Silent && !question.Object.Holds(owner.Object));

        bool Outranks(Line line) => !line.IsOver && line.Voice.IsPlaying && line.Source != source
            && line.Source.Silent == source.Silent && line.Source.Rank > source.Rank;
    }

    /// <summary>
    /// At the end of a frame the last line counts, of those whose page is still there. So a panel that only shows for a moment,
    /// while a page is put together, takes the word from nobody.
    /// </summary>
    public void Settle()
    {
        for (var i = lines.Count - 1; i >= 0; i--)
            if (lines[i].IsOver || IsSpokenOver(i))
            {
                lines[i].Voice.Stop();
                lines.RemoveAt(i);
            }
    }

    public void Add(Question question) => questions.Add(question);

    /// <summary>The answer is there; a question that has waited beneath asks now.</summary>
    public void Remove(Question question)
    {
        questions.Remove(question);
        questions.LastOrDefault()?.Ask();
    }

    private static bool IsThere(Component page) => page is { Removed: false, Enabled: true, Object.Showing: true };

    /// <summary>A later line is heard where this one is. Whoever asks has dropped the later ones that are over.</summary>
    private bool IsSpokenOver(int place)
    {
        for (var later = place + 1; later < lines.Count; later++)
            if (lines[later].Source.Silent == lines[place].Source.Silent)
                return true;
        return false;
    }
}
