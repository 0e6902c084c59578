namespace Corvantis.Notifications;

/// <summary>A notification that has arrived or that the player has opened.</summary>
/// <param name="data">The data that was attached when the notification was scheduled.</param>
/// <param name="userInfo">Additional details from the system, if it provides any.</param>
public sealed record NotificationCallbackData(
    string id, string? categoryId, string? data, IReadOnlyDictionary<string, string>? userInfo = null);
