namespace Workshop;

/// <summary>What the mascot asks the little teacher after a lesson, and how it would answer itself.</summary>
public sealed record Explanation(int LessonId, string Question, string Answer, string Picture)
{
    public string QuestionVoice => $"explain/{LessonId}-question";

    public string AnswerVoice => $"explain/{LessonId}-answer";

    public IEnumerable<string> Files => [Media.PictureFile(Picture), Media.VoiceFile(QuestionVoice), Media.VoiceFile(AnswerVoice)];
}
