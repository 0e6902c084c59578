namespace Corvantis.HelpDesk;

/// <summary>Logs how the player uses the help desk.</summary>
public interface IHelpDeskAnalyticsDelegate
{
    void LogOpenHelpCenter();
    void LogOpenSupport();
    void LogSendMessageToSupport();
}

/// <summary>Logs the use of the help desk to analytics.</summary>
public sealed class HelpDeskDefaultAnalyticsDelegate : IHelpDeskAnalyticsDelegate
{
    public void LogOpenHelpCenter() => LogEvent("FAQ", Analytics.ScreenNames.Settings);
    public void LogOpenSupport() => LogEvent("support", Analytics.ScreenNames.Settings);
    public void LogSendMessageToSupport() => LogEvent("support_send", "ZenDesk");

    static void LogEvent(string element, string screen) => SDK.Analytics.LogEvent(
        AnalyticEvents.ScreenInteraction, "screen_element", element, gameType: null, screen, payload: null);
}
