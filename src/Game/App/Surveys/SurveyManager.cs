using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Shows each survey in remote config at most once, after the player has started or resumed a certain number of games.
/// </summary>
public sealed class SurveyManager(IRemoteConfig remoteConfig)
{
    public enum SurveyTriggerType { GameClassic = 0, GameDaily = 1, GameJourney = 2, GameAll = 3 }

    sealed class SaveData
    {
        [JsonProperty("survey_shown_ids")] public List<string> ShownIds = [];
        /// <summary>When a survey was last shown, in local time.</summary>
        [JsonProperty("survey_last_shown_time")] public DateTime LastShownTime;
    }

    readonly SimpleStorageSavedValue<SaveData> saved = new("survey_save_data", new());
    SurveysConfig? config;

    public void Initialize()
    {
        ReadConfig();
        remoteConfig.Updated += ReadConfig;
    }

    /// <summary>Creates a job that shows all surveys that are due when it runs, one after the other.</summary>
    public IJob CreateShowSurveyPopupJob(SurveyTriggerType triggerType, string sourceScreen)
    {
        var surveys = config;   // the config may be updated before the job runs
        return new SimpleJob(() => ShowDueSurveys(surveys, triggerType, sourceScreen));
    }

    void ReadConfig() => config = remoteConfig.GetObject<SurveysConfig>("questionnaire_config");

    async Task ShowDueSurveys(SurveysConfig? surveys, SurveyTriggerType triggerType, string sourceScreen)
    {
        var due = GetDueSurveys(surveys, triggerType);
        if (due.Count == 0) return;

        var navigation = ZorvaneNavigation.Instance!;
        var game = navigation.Stack.LastOrDefault();
        foreach (var (id, survey) in due)
        {
            // If another screen has opened in the meantime, the remaining surveys are left for a later game.
            var isReady = await ShowPopupJob.WaitUntilReadyForPopup(game);
            if (!isReady) return;

            MarkAsShown(id);
            var intent = new SurveyPopupIntent(survey, id, sourceScreen);
            var popup = navigation.Push<PopupFlexibleSurvey, SurveyPopupIntent>(intent, animated: true);
            await popup.AwaitScreen();
        }
    }

    /// <summary>
    /// Returns all surveys that are due. Their conditions are checked together in advance, because showing one survey
    /// could postpone the others.
    /// </summary>
    List<(string Id, SurveyData Survey)> GetDueSurveys(SurveysConfig? surveys, SurveyTriggerType triggerType)
    {
        var shown = saved.Value!;
        var daysSinceLast = (Time.Local.Date - shown.LastShownTime.Date).Days;

        List<(string Id, SurveyData Survey)> due = [];
        foreach (var (id, survey) in surveys?.Surveys ?? new Dictionary<string, SurveyData?>())
        {
            if (survey is not { Answers.Count: > 0 }) continue;
            if (shown.ShownIds.Contains(id)) continue;
            if (!IsTriggered(survey, triggerType)) continue;
            if (daysSinceLast < survey.MinDaysSinceLastSurvey) continue;
            due.Add((id, survey));
        }
        return [.. due.OrderBy(static entry => entry.Id)];
    }

    static bool IsTriggered(SurveyData survey, SurveyTriggerType triggerType)
    {
        var triggerName = GetTriggerName(triggerType);
        var gameCount = CountGames(triggerType);
        return survey.Triggers.Any(trigger => trigger.Type == triggerName && gameCount >= trigger.Value);
    }

    static string GetTriggerName(SurveyTriggerType type) => type switch
    {
        SurveyTriggerType.GameClassic => "Game_Classic",
        SurveyTriggerType.GameDaily => "Game_Daily",
        SurveyTriggerType.GameJourney => "Game_Journey",
        _ => "Game_All",
    };

    static int CountGames(SurveyTriggerType type) => type switch
    {
        SurveyTriggerType.GameClassic => PopupsGeneralShowManager.GetGameStartCount(GameLogic.GameMode.Classic),
        SurveyTriggerType.GameDaily => PopupsGeneralShowManager.GetGameStartCount(GameLogic.GameMode.DailyChallenge),
        SurveyTriggerType.GameJourney => PopupsGeneralShowManager.GetGameStartCount(GameLogic.GameMode.Journey),
        _ => PopupsGeneralShowManager.GameStartCount,
    };

    void MarkAsShown(string surveyId) => saved.ChangeValue(data =>
    {
        data.ShownIds.Add(surveyId);
        data.LastShownTime = Time.Local;
    });
}
