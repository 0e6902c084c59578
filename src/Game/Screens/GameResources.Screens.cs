public static partial class GameResources
{
    static void RegisterScreens()
    {
        LoadTexts("Screens");
        LoadTexts("Result");
        Templates.Register<TitleScreen>("Screen_TitleScreen", TitleScreen.Build);
        Templates.Register<HomeScreen>("HomeScreen", HomeScreen.Build);
        Templates.Register<GameScreen>("GameScreen", GameScreen.Build);
        GameScreen.RegisterVariants();
        EndGameScreen.Register();
        EndGameAnimationScreen.Register();
        Templates.Register<SettingsScreen>("SettingsScreen", SettingsScreen.Build);
        RegisterPopup<PopupExitAppScreen>();
        RegisterPopup<PopupStartNewGameScreen>();
    }
}
