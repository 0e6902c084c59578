public static partial class GameResources
{
    static void RegisterTutorial()
    {
        LoadTexts("Tutorial");
        Templates.Register<GameScreenTutorial>("GameScreenTutorial", GameScreenTutorial.Build);
        Resources.Register("TutorialConfig", TutorialCards.Build);
        Templates.Register<TutorialCardPopup>("TutorialCardPopup", TutorialCardPopup.Build);
        Templates.Register<TutorialLibraryScreen>("TutorialLibraryScreen", TutorialLibraryScreen.Build);
        Templates.Register<OnboardingTutorialScreen>("OnboardingTutorialScreen", OnboardingTutorialScreen.Build);
        Templates.Register<MissionsOnboardingTutorialCardScreen>(
            "MissionsOnboardingTutorialCardScreen", MissionsOnboardingTutorialCardScreen.Build);
        RegisterPopup<PopupSkipTutorialScreen>();
    }
}
