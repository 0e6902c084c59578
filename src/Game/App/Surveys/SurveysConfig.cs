using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>The questions that remote configuration has for players.</summary>
public sealed record SurveysConfig
{
    /// <summary>By id.</summary>
    [JsonProperty("questionnaire_config")] public IReadOnlyDictionary<string, SurveyData?>? Surveys { get; init; }
}

/// <summary>A question with answers to choose from, and when it may be asked.</summary>
public sealed record SurveyData
{
    [JsonProperty("question")] public string QuestionText { get; init; } = "";
    [JsonProperty("answers")] public IReadOnlyList<AnswerData> Answers { get; init; } = [];
    [JsonProperty("answers_multiselect")] public bool MultiselectAnswersEnabled { get; init; }
    [JsonProperty("answers_shuffle")] public bool ShuffleAnswers { get; init; }
    /// <summary>The survey may be asked as soon as one of them is met.</summary>
    [JsonProperty("triggers")] public IReadOnlyList<TriggerData> Triggers { get; init; } = [];
    /// <summary>Days after the last survey, whichever that was.</summary>
    [JsonProperty("min_days_since_last_popup_triggered")] public int MinDaysSinceLastSurvey { get; init; }
    /// <summary>Without it the first answer is sent at once.</summary>
    [JsonProperty("submit_button_enabled")] public bool SubmitButtonEnabled { get; init; }
}

public sealed record AnswerData
{
    [JsonProperty("id")] public string Id { get; init; } = "";
    [JsonProperty("text")] public string Text { get; init; } = "";
}

/// <summary>After how many games of one run of the app a survey may be asked.</summary>
public sealed record TriggerData
{
    /// <summary>Which games count, see <see cref="SurveyManager.SurveyTriggerType"/>.</summary>
    [JsonProperty("type")] public string Type { get; init; } = "";
    [JsonProperty("value")] public int Value { get; init; }
}
