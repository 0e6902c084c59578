namespace Corvantis.GameServer;

/// <summary>The game server's error codes for missing or invalid tokens, outdated app versions and banned players.</summary>
public static class ErrorCodes
{
    public const long TokenIsEmpty = 2000, InvalidToken = 2020, UpdateRequired = 3001, UserBanned = 3002;
}
