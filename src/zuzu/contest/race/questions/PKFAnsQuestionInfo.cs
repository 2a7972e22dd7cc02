namespace Zuzu;

/// <summary>The question on a platform's card, and what the child has typed into it.</summary>
public sealed class PKFAnsQuestionInfo(QuestionInfo question) : AnswerSheet(question);
