namespace Stage;

/// <summary>Gives the word: nobody understands two voices at once.</summary>
/// <remarks>What plays on unheard beneath another page has a word of its own there.</remarks>
internal sealed class Speaker
{
    private readonly List<Line> lines = [];
    private readonly List<Question> questions = [];

    private readonly record struct Line(SoundSource Source, Voice Voice, Component Owner)
    {
        public bool IsOver => Voice.Over || !Owner.Active;
    }

    /// <summary>Lets a source speak, and ends what was said; or refuses, when that matters more or a question waits for its answer.</summary>
    public bool GiveTo(SoundSource source, Voice voice)
    {
        var owner = source.SpeaksFor ?? source;
        if (questions.Exists(question => !question.Object.Holds(owner.Object)))
            return false;
        EndWhatIsOver();
        if (lines.Exists(line => line.Source.Silent == source.Silent && line.Voice.IsPlaying && line.Source != source && line.Source.Rank > source.Rank))
            return false;
        lines.Add(new(source, voice, owner));
        LeaveOne();
        return true;
    }

    /// <summary>The last line counts, also when others become audible again.</summary>
    public void LeaveOne()
    {
        for (var i = lines.Count - 2; i >= 0; i--)
            if (lines.FindLastIndex(line => line.Source.Silent == lines[i].Source.Silent) != i)
            {
                lines[i].Voice.Stop();
                lines.RemoveAt(i);
            }
    }

    public void Add(Question question) => questions.Add(question);

    public void Remove(Question question) => questions.Remove(question);

    /// <summary>A line ends with the page that spoke it.</summary>
    public void EndWhatIsOver()
    {
        for (var i = lines.Count - 1; i >= 0; i--)
            if (lines[i].IsOver)
            {
                lines[i].Voice.Stop();
                lines.RemoveAt(i);
            }
    }
}
