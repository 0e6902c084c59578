namespace Corvantis.Push;

/// <summary>Logs received and opened notifications, and changes to the notification permission.</summary>
public interface IPushNotificationsAnalyticsDelegate
{
    void LogPermissionAuthorized();
    void LogPermissionDenied();
    void LogNotificationReceived(IReadOnlyDictionary<string, object?> payload);
    void LogNotificationOpened(IReadOnlyDictionary<string, object?> payload);
}

/// <summary>Logs the use of notifications to analytics.</summary>
public sealed class PushServiceAnalyticsDelegate : IPushNotificationsAnalyticsDelegate
{
    const string Template = "template_id";

    public void LogPermissionAuthorized() =>
        SDK.Analytics.LogEvent(AnalyticEvents.PushNotificationPermissionAuthorized);

    public void LogPermissionDenied() => SDK.Analytics.LogEvent(AnalyticEvents.PushNotificationPermissionDenied);

    public void LogNotificationReceived(IReadOnlyDictionary<string, object?> payload) =>
        LogEvent(AnalyticEvents.PushNotificationReceived, payload);

    public void LogNotificationOpened(IReadOnlyDictionary<string, object?> payload) =>
        LogEvent(AnalyticEvents.PushNotificationOpened, payload);

    static void LogEvent(string name, IReadOnlyDictionary<string, object?> payload)
    {
        var details = new Dictionary<string, object?>();
        if (payload.TryGetValue(Template, out var template)) details[Template] = template;
        SDK.Analytics.LogEvent(name, "type", null, SDK.Analytics.GameType, Analytics.ScreenNames.Notification, details);
    }
}
