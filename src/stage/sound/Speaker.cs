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
        var before = lines.FindIndex(line => line.Source.Silent == source.Silent);
        if (before >= 0)
        {
            var line = lines[before];
            if (line.Voice.IsPlaying && line.Source != source && line.Source.Rank > source.Rank)
                return false;
            line.Voice.Stop();
            lines.RemoveAt(before);
        }
        lines.Add(new(source, voice, owner));
        return true;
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
