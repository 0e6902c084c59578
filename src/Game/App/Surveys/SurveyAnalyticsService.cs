/*
 * Reports the outcome of one survey as a single screen interaction, labelled with the survey ID
 * and source given to the constructor.
 */
namespace Zorvane.Scripts.Managers;

/// <summary>Logs the player's answers to a survey, or that they have closed it.</summary>
public sealed class SurveyAnalyticsService(IAnalytics analytics, string surveyId, string source)
{
    public const string ScreenName = ScreenNames.SurveyPopup;
    public const string Submit = "submit";
    public const string SingleFill = "single_fill";
    public const string Close = "close";

    public void LogScreenInteraction(IEnumerable<string>? answerIds, string submitAction)
    {
        // Answers "a" and "b" are logged as "a, b"; null or no answers give an empty string.
        var payload = new Dictionary<string, object?>
        {
            ["source"] = source,
            ["details"] = surveyId,
            ["answers"] = string.Join(", ", answerIds ?? []),
        };
        analytics.LogScreenInteraction(submitAction, ScreenName, ZorvaneAnalytics.TryGetLoggingGameMode(), payload);
    }
}
