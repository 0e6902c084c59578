namespace Corvantis.Notifications;

/// <summary>A notification that came, or that the player opened.</summary>
/// <param name="data">What it was scheduled with.</param>
/// <param name="userInfo">What else the system knows of it.</param>
public sealed record NotificationCallbackData(
    string id, string? categoryId, string? data, IReadOnlyDictionary<string, string>? userInfo = null);
