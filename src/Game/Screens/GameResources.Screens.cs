public static partial class GameResources
{
    static void RegisterScreens()
    {
        LoadTexts("Screens");
        LoadTexts("Result");
        // Build is passed as a delegate and not called here. The key is a separate string and need
        // not equal the type's name, as here.
        Templates.Register<TitleScreen>("Screen_TitleScreen", TitleScreen.Build);
        Templates.Register<HomeScreen>("HomeScreen", HomeScreen.Build);
        DebugNavigationOpenScreen.BindScreen<HomeScreen>(animated: true);
        Templates.Register<GameScreen>("GameScreen", GameScreen.Build);
        GameScreen.RegisterVariants();
        // Each binding captures the goal of its own iteration, and the debug game is opened only
        // when the binding is invoked.
        foreach (var goal in DebugGame.Goals) DebugNavigationOpenScreen.BindScreen(async () => (await DebugGame.Open(goal)).screen);
        EndGameScreen.Register();
        EndGameAnimationScreen.Register();
        Templates.Register<SettingsScreen>("SettingsScreen", SettingsScreen.Build);
        DebugNavigationOpenScreen.BindScreen<SettingsScreen>(animated: true);
        RegisterPopup<PopupExitAppScreen>();
        RegisterPopup<PopupStartNewGameScreen>("Popup/NewGame");
    }
}
