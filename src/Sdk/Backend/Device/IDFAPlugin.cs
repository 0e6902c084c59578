namespace Corvantis;

/// <summary>Requests permission to track the player across apps, which is always granted on desktop systems.</summary>
public static class IDFAPlugin
{
    public enum Status { NotDetermined, Restricted, Denied, Authorized }

    public static Status AuthorizationStatus => Status.Authorized;

    public static void RequestAuthorization(Action<Status> callback) => callback(AuthorizationStatus);
}
