public static partial class GameResources
{
    /// <summary>
    /// Hands over a factory under this name, not a finished config.
    /// </summary>
    static void RegisterBackend() => Resources.Register("GameServerConfig", static () => new GameServerConfig());
}
