public static partial class GameResources
{
    /// <summary>
    /// Binds the start popup once per debug goal except ShapeFill. Each goal's game is opened
    /// inside the callback, which takes the popup's intent from it.
    /// </summary>
    static void RegisterLevels()
    {
        LoadTexts("Levels");
        Templates.Register<PopupGameStart>("PopupGameStart", PopupGameStart.Build);
        foreach (var goal in DebugGame.Goals.Where(static goal => goal != GameLogic.ScoreMode.ShapeFill))
            DebugNavigationOpenScreen.BindScreen<PopupGameStart, PopupGameStartIntent>(
                async () => (await DebugGame.Open(goal)).PopupGameStartIntent, animated: true);
    }
}
