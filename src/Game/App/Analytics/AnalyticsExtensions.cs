/*
 * Fills in the fields of an analytics event for common cases, so that callers give only what
 * varies. The shortcuts for specific events supply fixed names and argument types and end in the
 * LogEvent extension, which adds the current subgame and calls the interface's LogEvent.
 * LogScreenShown goes to the interface method of the same name instead. LogEventCounted also keeps
 * state: a count per event name, stored in Prefs.
 */
using System.Globalization;
using Payload = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Shortcuts for logging common analytics events.</summary>
public static class AnalyticsExtensions
{
    /// <summary>
    /// Keeps the counters apart from other preferences. Changing it would orphan the stored counts,
    /// and counting would start anew.
    /// </summary>
    const string CounterKey = "ANALYTIC_COUNTER_";

    public static AnalyticsEventBuilder GetEventBuilder(this IAnalytics analytics) => new(analytics);

    /// <summary>
    /// The inner call passes an Event and not a string, so it binds to the interface's own method
    /// and does not recurse. The subgame is read at the time of the call, but the game type is not
    /// looked up: if the caller omits it, it stays null.
    /// </summary>
    public static void LogEvent(
        this IAnalytics analytics,
        string eventName,
        string? argumentType = null,
        string? argumentValue = null,
        string? gameType = null,
        string? screenName = null,
        Payload? payload = null) =>
        analytics.LogEvent(new Event
        {
            Name = eventName,
            ArgumentType = argumentType,
            ArgumentValue = argumentValue,
            GameType = gameType,
            Subgame = analytics.CurrentSubGame,
            ScreenName = screenName,
            PayloadObject = payload,
        });

    /// <summary>
    /// Unlike LogEvent, this takes the game type from the current game, so callers cannot choose
    /// it.
    /// </summary>
    public static void LogScreenShown(
        this IAnalytics analytics,
        string screenName,
        string? argumentName = null,
        string? argumentValue = null,
        Payload? payload = null) =>
        analytics.LogScreenShown(new()
        {
            ArgumentType = argumentName,
            ArgumentValue = argumentValue,
            GameType = analytics.CurrentGameType,
            Subgame = analytics.CurrentSubGame,
            ScreenName = screenName,
            PayloadObject = payload,
        });

    public static void LogScreenInteraction(
        this IAnalytics analytics,
        string argumentValue,
        string screenName,
        string? gameType,
        Payload? payload = null) =>
        analytics.LogEvent(
            AnalyticEvents.ScreenInteraction,
            argumentType: "screen_element",
            argumentValue,
            gameType,
            screenName,
            payload);

    /// <summary>
    /// Needs an intent whose Info is set. The tutorial flag takes precedence over the mode: a
    /// classic game logs no game type, but a classic game with the flag set logs "Tutorial". The
    /// screen name is the caller's, while the payload's source is always the game screen.
    /// </summary>
    public static void LogPlayOnButtonInteraction(this IAnalytics analytics, string screenName, GameIntent gameIntent)
    {
        var mode = gameIntent.Info!.GameLogicComponentsProvider.GameMode();
        var gameType = ZorvaneAnalytics.GetLoggingGameMode(mode, gameIntent.Tutorial);
        var payload = new Dictionary<string, object?> { ["source"] = ScreenNames.GameScreen };
        analytics.LogScreenInteraction("play_on", screenName, gameType, payload);
    }

    /// <summary>
    /// Changing a setting is not about a game, so the game type is fixed to none even while a game
    /// is open.
    /// </summary>
    public static void LogSettingsChange(
        this IAnalytics analytics,
        string screenName,
        string argumentType,
        string argumentValue,
        Payload? payload = null) =>
        analytics.LogEvent(
            AnalyticEvents.SettingsChange,
            argumentType,
            argumentValue,
            ZorvaneAnalytics.GameTypeNone,
            screenName,
            payload);

    public static void LogGameStart(
        this IAnalytics analytics, GameStartType type, string? screenName, string? gameType, Payload? payload) =>
        analytics.LogEvent(
            AnalyticEvents.GameStart,
            argumentType: "game_start_type",
            argumentValue: type.ToAnalyticsString(),
            gameType,
            screenName,
            payload);

    /// <summary>Logs one step of the first-time user experience.</summary>
    public static void LogTutorialEvent(this IAnalytics analytics, string argumentValue) =>
        analytics.LogEvent(
            ZorvaneAnalyticEvents.UserFunnel,
            argumentType: "ftue",
            argumentValue,
            ZorvaneAnalytics.GameTypeTutorial,
            ScreenNames.TutorialScreen,
            new Dictionary<string, object?> { ["funnel_length"] = "" });

    /// <summary>
    /// The tooltip's description goes into the payload under "details", because the event's single
    /// argument value is taken by the caller's argumentValue.
    /// </summary>
    public static void LogTooltipTutorial(
        this IAnalytics analytics,
        string screenName,
        string tooltipDescription,
        string argumentValue,
        string? gameMode) =>
        analytics.LogEvent(
            ZorvaneAnalyticEvents.GameEvent,
            argumentType: "tooltip",
            argumentValue,
            gameMode,
            screenName,
            new Dictionary<string, object?> { ["details"] = tooltipDescription });

    /// <param name="payload">
    /// Additional data. Must not contain the key "details", because this method adds it itself.
    /// </param>
    public static void LogPushNotificationScheduled(this IAnalytics analytics, DateTime scheduledAt, Payload payload)
    {
        // The round-trip format and the invariant culture make the text independent of the
        // device's language and keep fractions of a second.
        var time = Time.ToUtc(scheduledAt).ToString("O", CultureInfo.InvariantCulture);
        // The time is added to a copy, so the caller's payload stays unchanged. The initializer
        // calls Add, which throws if "details" is already there.
        analytics.LogEvent(
            ZorvaneAnalyticEvents.PushNotificationScheduled,
            argumentType: "type",
            argumentValue: "client",
            ZorvaneAnalytics.GameTypeNone,
            screenName: "Notification",
            new Dictionary<string, object?>(payload) { { "details", time } });
    }

    public static void LogPushNotificationOpen(this IAnalytics analytics, Payload? payload) =>
        analytics.LogEvent(
            AnalyticEvents.PushNotificationOpened,
            argumentType: "type",
            argumentValue: "client",
            ZorvaneAnalytics.GameTypeNone,
            screenName: "Notification",
            payload);

    /// <summary>
    /// Without a level bank ID, the payload still has the "level_bank_id" key, with a null value.
    /// </summary>
    public static void LoggingJourneyEvent(
        this IAnalytics analytics, string eventName, string eventId, string? levelBankId) =>
        analytics.LogEvent(
            eventName,
            argumentType: "event_id",
            argumentValue: eventId,
            ZorvaneAnalytics.GameTypeJourney,
            screenName: null,
            new Dictionary<string, object?> { ["level_bank_id"] = levelBankId });

    /// <summary>
    /// The reason and type are logged under their enum member names, so renaming a member such as
    /// Daily_Challenge changes the logged data. The amount is sent as text, so 5 becomes "5".
    /// </summary>
    public static void LoggingReceiveReward(
        this IAnalytics analytics,
        ZorvaneAnalytics.ReceiveRewardReason reason,
        string eventId,
        ZorvaneAnalytics.ReceiveRewardType type,
        int amount) =>
        analytics.LogEvent(
            ZorvaneAnalytics.ReceiveReward,
            argumentType: "reason",
            argumentValue: reason.ToString(),
            ZorvaneAnalytics.GameTypeJourney,
            ScreenNames.GameEndScreen,
            new Dictionary<string, object?>
            {
                ["reward_subtype"] = eventId,
                ["reward_type"] = type.ToString(),
                ["amount"] = amount.ToString(CultureInfo.InvariantCulture),
            });

    /// <summary>
    /// Increments a persistent counter for the event, and logs the event only when the count is one of
    /// <paramref name="availableIndexes"/>. A "%" in the name is replaced with the count.
    /// </summary>
    public static void LogEventCounted(
        this IAnalytics analytics, string eventName, params ReadOnlySpan<int> availableIndexes)
    {
        // The counter belongs to the name before "%" is replaced, so all numbered variants share
        // it. With "Win_%" and the indexes 1 and 5, the first call logs "Win_1", the next three
        // log nothing, and the fifth logs "Win_5".
        var count = GetEventCountedCount(eventName);
        // One more increment would overflow to a negative number, so counting and logging stop
        // here.
        if (count == int.MaxValue) return;

        count++;
        // Stored before the index check, because calls that log nothing must still count.
        // Otherwise the count would never get past a gap in the indexes.
        SetEventCountedCount(eventName, count);
        if (!availableIndexes.Contains(count)) return;

        var numberedName = eventName.Replace("%", count.ToString(CultureInfo.InvariantCulture));
        analytics.LogEvent(numberedName, gameType: analytics.CurrentGameType);
    }

    public static int GetEventCountedCount(string eventName) => Prefs.GetInt(CounterKey + eventName);

    /// <summary>
    /// The next LogEventCounted call continues from this value: after setting 4, it counts as the
    /// fifth.
    /// </summary>
    public static void SetEventCountedCount(string eventName, int count)
    {
        Prefs.SetInt(CounterKey + eventName, count);
        Prefs.SaveSoon();
    }
}
