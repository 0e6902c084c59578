namespace Corvantis.GameServer;

/// <summary>Refusals of the start-up call that mean more than another try.</summary>
public static class ErrorCodes
{
    public const long TokenIsEmpty = 2000, InvalidToken = 2020, UpdateRequired = 3001, UserBanned = 3002;
}
