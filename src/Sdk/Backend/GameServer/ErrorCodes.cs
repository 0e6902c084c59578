namespace Corvantis.GameServer;

/// <summary>The game server's error codes that need more than a retry.</summary>
public static class ErrorCodes
{
    public const long TokenIsEmpty = 2000, InvalidToken = 2020, UpdateRequired = 3001, UserBanned = 3002;
}
