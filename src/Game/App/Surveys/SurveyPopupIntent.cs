namespace Zorvane.Scripts.Screens;

/// <param name="Source">The analytics name of the screen that opens the survey.</param>
public sealed record SurveyPopupIntent(SurveyData Data, string SurveyId, string Source);
