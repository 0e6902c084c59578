using Corvantis.GameServer;
using Zorvane.Engine;

public static partial class GameResources
{
    static void RegisterBackend() => Resources.Register("GameServerConfig", static () => new GameServerConfig());
}
