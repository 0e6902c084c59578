using Newtonsoft.Json;

namespace Corvantis.Notifications;

/// <summary>A notification as the system keeps it.</summary>
/// <param name="At">On the player's clock.</param>
/// <param name="Every">Zero for one that comes once.</param>
public sealed record PostedNotification(int Id, NotificationData Content, DateTime At, TimeSpan Every)
{
    [JsonIgnore] public string Channel => Content.CategoryIdentifier!;

    /// <summary>Whether its time is one of those after the first and up to the second.</summary>
    internal bool IsDueBetween(DateTime from, DateTime to) => TimesUntil(to) > TimesUntil(from);

    long TimesUntil(DateTime time) => time < At ? 0 : Every <= default(TimeSpan) ? 1 : 1 + (time - At).Ticks / Every.Ticks;
}

/// <summary>Notifications that the player can switch off together.</summary>
/// <param name="IsImportant">They are also seen over the game.</param>
public sealed record NotificationChannel(string Id, string? Name, string? Description, bool IsImportant);

/// <summary>What the system says about notifications of this application.</summary>
[JsonConverter(typeof(LenientEnumConverter))]
public enum PermissionToPost { NotRequested, Allowed, Denied, DeniedDontAskAgain, RequestPending, NotificationsBlockedForApp }
