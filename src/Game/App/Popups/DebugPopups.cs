namespace Zorvane.Scripts.DebugTools;

/// <summary>Sample intents for the app's popups.</summary>
static class DebugPopups
{
    const string Source = ScreenNames.DebugScreen;

    /// <summary>The current message in remote config, or a sample message if there is none.</summary>
    public static FlexiblePopupIntent Message() => new(Source, FlexiblePopupManager.Config ?? new()
    {
        TitleTranslationKey = "ForceUpdate/Title",
        MessageTranslationKey = "ForceUpdate/Message",
        ButtonTranslationKey = "Screen_Tutorial/Buttons/Continue",
    });

    public static FlexiblePopupIntent Gift(long coins) => ManualRewardsPopupManager.CreateIntent(coins) with { Source = Source };

    public static SurveyPopupIntent Survey(bool hasSubmitButton, int answers) => new(
        new()
        {
            QuestionText = "Which plant would you like to see in the glasshouse next?",
            Answers = [.. Enumerable.Range(0, answers).Select(static i => new AnswerData { Id = $"id_{i}", Text = $"Answer number {i}" })],
            MultiselectAnswersEnabled = hasSubmitButton,
            SubmitButtonEnabled = hasSubmitButton,
            ShuffleAnswers = true,
        },
        "id_1", Source);

    public static RateUsScreenIntent RateUs(string? type) => new(new() { Type = type, RedirectToAppStore = true });
}
