using Newtonsoft.Json;

namespace Corvantis.Notifications;

/// <summary>A notification as stored by the system.</summary>
/// <param name="At">When the notification is first shown, in the player's local time.</param>
/// <param name="Every">The interval between repetitions; zero if the notification is shown only once.</param>
public sealed record PostedNotification(int Id, NotificationData Content, DateTime At, TimeSpan Every)
{
    [JsonIgnore] public string Channel => Content.CategoryIdentifier!;

    /// <summary>
    /// Returns whether the notification is shown after <paramref name="from"/> and no later than <paramref name="to"/>.
    /// </summary>
    internal bool IsDueBetween(DateTime from, DateTime to) => CountShownUntil(to) > CountShownUntil(from);

    long CountShownUntil(DateTime time)
    {
        if (time < At) return 0;
        if (Every <= TimeSpan.Zero) return 1;

        var repetitions = (time - At).Ticks / Every.Ticks;
        return 1 + repetitions;
    }
}

/// <summary>A group of notifications. On a phone, the player can disable each group separately.</summary>
/// <param name="IsImportant">Whether the notifications are also shown over the game.</param>
public sealed record NotificationChannel(string Id, string? Name, string? Description, bool IsImportant);

/// <summary>The system's permission for this app to post notifications.</summary>
[JsonConverter(typeof(LenientEnumConverter))]
public enum PermissionToPost
{
    NotRequested,
    Allowed,
    Denied,
    DeniedDontAskAgain,
    RequestPending,
    NotificationsBlockedForApp,
}
