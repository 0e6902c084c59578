public static partial class GameResources
{
    /// <summary>
    /// Each template is registered under a string name with the static Build method that creates
    /// it. Nothing is built here: the Build methods and the intent factories are only handed over
    /// as delegates.
    /// </summary>
    static void RegisterTutorial()
    {
        LoadTexts("Tutorial");
        Templates.Register<GameScreenTutorial>("GameScreenTutorial", GameScreenTutorial.Build);
        DebugNavigationOpenScreen.BindScreen<GameScreenTutorial, GameIntent>(DebugGame.CreateLessons, animated: true);
        Resources.Register("TutorialConfig", TutorialCards.Build);
        Templates.Register<TutorialCardPopup>("TutorialCardPopup", TutorialCardPopup.Build);
        // The popup and the library both take a TutorialIntent, so their debug entries differ only
        // in the TutorialCardButtons value that is passed to the mock data.
        DebugNavigationOpenScreen.BindScreen<TutorialCardPopup, TutorialIntent>(
            static () => DebugScreensMockData.TutorialSequenceIntent(TutorialCard.TutorialCardButtons.Popup), animated: true);
        Templates.Register<TutorialLibraryScreen>("TutorialLibraryScreen", TutorialLibraryScreen.Build);
        DebugNavigationOpenScreen.BindScreen<TutorialLibraryScreen, TutorialIntent>(
            static () => DebugScreensMockData.TutorialSequenceIntent(TutorialCard.TutorialCardButtons.Library), animated: true);
        Templates.Register<OnboardingTutorialScreen>("OnboardingTutorialScreen", OnboardingTutorialScreen.Build);
        DebugNavigationOpenScreen.BindScreen<OnboardingTutorialScreen, OnboardingTutorialScreenIntent>(
            DebugScreensMockData.OnboardingTutorialIntent, animated: true);
        Templates.Register<MissionsOnboardingTutorialCardScreen>(
            "MissionsOnboardingTutorialCardScreen", MissionsOnboardingTutorialCardScreen.Build);
        // The intent's only parameter has a default, so this entry needs no mock data. A new
        // required parameter would break this call.
        DebugNavigationOpenScreen.BindScreen<MissionsOnboardingTutorialCardScreen, MissionsOnboardingTutorialCardScreenIntent>(
            static () => new(), animated: true);
        // The skip popup gets no debug entry here.
        RegisterPopup<PopupSkipTutorialScreen>("Popup/SkipTutorial");
    }
}
