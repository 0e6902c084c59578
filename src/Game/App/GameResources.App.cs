public static partial class GameResources
{
    /// <summary>
    /// Registers the app's texts, store config and forced update screen. The config is passed as a
    /// factory, not an instance.
    /// </summary>
    static void RegisterApp()
    {
        LoadTexts("App");
        Resources.Register("StoreConfig", static () => new StoreConfig());
        Templates.Register<ForceUpdateScreen>("ForceUpdateScreen", ForceUpdateScreen.Build);
        DebugNavigationOpenScreen.BindScreen<ForceUpdateScreen>(animated: true);
    }
}
