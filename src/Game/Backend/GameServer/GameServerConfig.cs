namespace Corvantis.GameServer;

/// <summary>Which server the client talks to.</summary>
public sealed class GameServerConfig : Asset
{
    public string AppId = "";
    public string ServerUrl = "";
}
