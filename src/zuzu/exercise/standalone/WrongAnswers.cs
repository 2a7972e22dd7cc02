/*
 * Collects answers in one list, begun empty or restored from JSON; additions stay in memory until
 * convertToJson returns the whole list as text.
 */
using System.Text.Json;

namespace Zuzu;

/// <summary>Wrong answers that can be written as JSON and read from it.</summary>
public sealed class WrongAnswers
{
    public sealed record Answer(string levelName, string testName, string value);

    public sealed class WrongAnswersList
    {
        /// <summary>
        /// Its name is the JSON key: renamed, older text would load as an empty list.
        /// </summary>
        public List<Answer> wrong_answers_list { get; init; } = [];
    }

    public WrongAnswers() => m_WrongAnswersList = new();

    /// <summary>
    /// The JSON text null gives an empty list; empty or malformed text throws JsonException.
    /// </summary>
    public WrongAnswers(string json) => m_WrongAnswersList = JsonSerializer.Deserialize<WrongAnswersList>(json) ?? new();

    public WrongAnswersList m_WrongAnswersList { get; }

    public void addWrongAnswer(string levelName, string testName, string value) =>
        m_WrongAnswersList.wrong_answers_list.Add(new(levelName, testName, value));

    public string convertToJson() => JsonSerializer.Serialize(m_WrongAnswersList);
}
