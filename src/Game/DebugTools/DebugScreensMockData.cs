namespace Zorvane.Scripts.DebugTools;

/// <summary>Data that screens are opened with to look at them.</summary>
public static class DebugScreensMockData
{
    const string Source = "Debug";

    /// <summary>Every card that there is.</summary>
    public static TutorialIntent TutorialSequenceIntent(TutorialCard.TutorialCardButtons buttonsState) => new(
        Source, Scene.Container.Resolve<ISettingsManager>().Tutorial.Value.Config.Select(static card => card.Key).ToHashSet(),
        buttonsState, OnClose: null, ShowBasicPopupSequence: false);

    /// <summary>Points at the first button of the screen in front.</summary>
    public static OnboardingTutorialScreenIntent OnboardingTutorialIntent() =>
        new(ZorvaneNavigation.Instance!.Stack[^1].GetAllInChildren<Button>().FirstOrDefault()?.Rectangle, Source, BottomArrow: true);

    /// <summary>A question in the words of these terms.</summary>
    public static SimplePopupIntent SimplePopupIntent(string terms) => new()
    {
        TitleKey = $"{terms}/Title", MessageKey = $"{terms}/Message", YesButtonTextKey = $"{terms}/Yes", NoButtonTextKey = $"{terms}/No",
    };
}
