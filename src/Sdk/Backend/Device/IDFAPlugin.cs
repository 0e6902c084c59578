namespace Corvantis;

/// <summary>Asks the player to be followed across applications, which no desktop system does: it counts as allowed.</summary>
public static class IDFAPlugin
{
    public enum Status { NotDetermined, Restricted, Denied, Authorized }

    public static Status AuthorizationStatus => Status.Authorized;

    public static void RequestAuthorization(Action<Status> callback) => callback(AuthorizationStatus);
}
