using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>The surveys in remote config.</summary>
public sealed record SurveysConfig
{
    /// <summary>The surveys, keyed by ID.</summary>
    [JsonProperty("questionnaire_config")] public IReadOnlyDictionary<string, SurveyData?>? Surveys { get; init; }
}

/// <summary>A multiple-choice question and the conditions for showing it.</summary>
public sealed record SurveyData
{
    [JsonProperty("question")] public string QuestionText { get; init; } = "";
    [JsonProperty("answers")] public IReadOnlyList<AnswerData> Answers { get; init; } = [];
    [JsonProperty("answers_multiselect")] public bool MultiselectAnswersEnabled { get; init; }
    [JsonProperty("answers_shuffle")] public bool ShuffleAnswers { get; init; }
    /// <summary>At least one of these triggers must be met.</summary>
    [JsonProperty("triggers")] public IReadOnlyList<TriggerData> Triggers { get; init; } = [];
    /// <summary>The minimum number of days since any other survey.</summary>
    [JsonProperty("min_days_since_last_popup_triggered")] public int MinDaysSinceLastSurvey { get; init; }
    /// <summary>If false, selecting an answer submits it immediately.</summary>
    [JsonProperty("submit_button_enabled")] public bool SubmitButtonEnabled { get; init; }
}

public sealed record AnswerData
{
    [JsonProperty("id")] public string Id { get; init; } = "";
    [JsonProperty("text")] public string Text { get; init; } = "";
}

/// <summary>
/// A condition for showing a survey: the number of games that the player must have started or resumed since launch.
/// </summary>
public sealed record TriggerData
{
    /// <summary>Which games to count: "Game_Classic", "Game_Daily", "Game_Journey" or "Game_All".</summary>
    [JsonProperty("type")] public string Type { get; init; } = "";
    [JsonProperty("value")] public int Value { get; init; }
}
