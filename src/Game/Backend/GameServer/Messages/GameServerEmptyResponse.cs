namespace Corvantis.GameServer;

/// <summary>The answer that says no more than that all went well.</summary>
public sealed class GameServerEmptyResponse;
