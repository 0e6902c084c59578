namespace Corvantis.GameServer;

/// <summary>
/// The game server's error codes for missing or invalid tokens, outdated app versions and banned players.
/// </summary>
public static class ErrorCodes
{
    public const long TokenIsEmpty = 2000;
    public const long InvalidToken = 2020;
    public const long UpdateRequired = 3001;
    public const long UserBanned = 3002;
}
