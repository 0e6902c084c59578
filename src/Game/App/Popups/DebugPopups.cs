/*
 * Builds the intents with which PopupsInstaller binds the message, gift, survey and rating popups
 * to debug navigation, so that they open without their usual trigger conditions.
 */
namespace Zorvane.Scripts.DebugTools;

/// <summary>Sample intents for the app's popups.</summary>
static class DebugPopups
{
    const string Source = ScreenNames.DebugScreen;

    /// <summary>The current message in remote config, or a sample message if there is none.</summary>
    public static FlexiblePopupIntent Message()
    {
        // The sample sets no ButtonTargetType, so its action button only closes the popup.
        var message = FlexiblePopupManager.Config ?? new()
        {
            TitleTranslationKey = "ForceUpdate/Title",
            MessageTranslationKey = "ForceUpdate/Message",
            ButtonTranslationKey = "Screen_Tutorial/Buttons/Continue",
        };
        return new(Source, message);
    }

    /// <summary>
    /// Reuses the intent of real gifts and changes only the logged source.
    /// </summary>
    public static FlexiblePopupIntent Gift(long coins) =>
        ManualRewardsPopupManager.CreateIntent(coins) with { Source = Source };

    /// <summary>
    /// One flag controls both multiple selection and the submit button. Answers count from 0: 3
    /// gives id_0 to id_2.
    /// </summary>
    public static SurveyPopupIntent Survey(bool hasSubmitButton, int answers)
    {
        var survey = new SurveyData
        {
            QuestionText = "Which plant would you like to see in the glasshouse next?",
            Answers = [.. Enumerable.Range(0, answers).Select(CreateAnswer)],
            MultiselectAnswersEnabled = hasSubmitButton,
            SubmitButtonEnabled = hasSubmitButton,
            ShuffleAnswers = true,
        };
        return new(survey, SurveyId: "id_1", Source);
    }

    public static RateUsScreenIntent RateUs(string? type) => new(new() { Type = type, RedirectToAppStore = true });

    static AnswerData CreateAnswer(int number) => new() { Id = $"id_{number}", Text = $"Answer number {number}" };
}
