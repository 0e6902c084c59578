public static partial class GameResources
{
    /// <summary>
    /// Loads the same text group as GameInstaller.RegisterResources, without registering any
    /// screens.
    /// </summary>
    static void RegisterGame() => LoadTexts("Game");
}
