/*
 * Turns the different argument lists for an event into one Event and hands it to the LogEvent or
 * LogScreenShown overload that takes an Event. Each form comes in two versions, which store the
 * payload in PayloadObject or PayloadString according to its static type. Forms without a game
 * type or screen name use the GameType property and leave the screen name null. GameType and
 * Subgame are read during the call, so they must be set before logging.
 */
using System.Runtime.CompilerServices;

namespace Corvantis.Analytics;

// Overloads for logging events. Payload values are either strings or objects. Calls without a payload resolve to the
// object overloads.
public partial class Analytics
{
    /// <summary>
    /// A null or missing payload fits both dictionary types, and the priority settles the choice. A
    /// dictionary with string values still reaches the other overload, because IReadOnlyDictionary
    /// is not covariant in its values and this one does not apply.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public void LogEvent(
        string name, IReadOnlyDictionary<string, object?>? payload = null, DateTime? timestamp = null) =>
        LogEvent(new Event { Name = name, GameType = GameType, Subgame = Subgame, PayloadObject = payload }, timestamp);

    public void LogEvent(string name, IReadOnlyDictionary<string, string?>? payload, DateTime? timestamp = null) =>
        LogEvent(new Event { Name = name, GameType = GameType, Subgame = Subgame, PayloadString = payload }, timestamp);

    [OverloadResolutionPriority(1)]
    public void LogEvent(
        string name,
        string? argumentType,
        string? argumentValue,
        IReadOnlyDictionary<string, object?>? payload = null) =>
        LogEvent(name, argumentType, argumentValue, GameType, screenName: null, payload);

    /// <summary>
    /// The static type of the payload selects the string version of the longer overload, even when
    /// the payload is null at run time.
    /// </summary>
    public void LogEvent(
        string name, string? argumentType, string? argumentValue, IReadOnlyDictionary<string, string?>? payload) =>
        LogEvent(name, argumentType, argumentValue, GameType, screenName: null, payload);

    /// <summary>
    /// The game type comes from the caller here. A null is stored as null and not replaced by the
    /// GameType property.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public void LogEvent(
        string name,
        string? argumentType,
        string? argumentValue,
        string? gameType,
        string? screenName,
        IReadOnlyDictionary<string, object?>? payload,
        DateTime? timestamp = null)
    {
        var e = Create(name, argumentType, argumentValue, gameType, screenName);
        // The copy differs from the created event only in its payload, so PayloadString stays
        // unset.
        LogEvent(e with { PayloadObject = payload }, timestamp);
    }

    public void LogEvent(
        string name,
        string? argumentType,
        string? argumentValue,
        string? gameType,
        string? screenName,
        IReadOnlyDictionary<string, string?>? payload,
        DateTime? timestamp = null)
    {
        var e = Create(name, argumentType, argumentValue, gameType, screenName);
        LogEvent(e with { PayloadString = payload }, timestamp);
    }

    /// <summary>
    /// The start type becomes the argument value. The payload has no default, so callers must pass
    /// one, even if it is null.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public void LogGameStart(GameStartType type, string? screenName, IReadOnlyDictionary<string, object?>? payload) =>
        LogEvent(AnalyticEvents.GameStart, "game_start_type", type.ToAnalyticsString(), GameType, screenName, payload);

    public void LogGameStart(GameStartType type, string? screenName, IReadOnlyDictionary<string, string?>? payload) =>
        LogEvent(AnalyticEvents.GameStart, "game_start_type", type.ToAnalyticsString(), GameType, screenName, payload);

    [OverloadResolutionPriority(1)]
    public void LogGameEnd(GameEndReason reason, string? screenName, IReadOnlyDictionary<string, object?>? payload) =>
        LogEvent(AnalyticEvents.GameEnded, "reason", reason.ToAnalyticsString(), GameType, screenName, payload);

    public void LogGameEnd(GameEndReason reason, string? screenName, IReadOnlyDictionary<string, string?>? payload) =>
        LogEvent(AnalyticEvents.GameEnded, "reason", reason.ToAnalyticsString(), GameType, screenName, payload);

    [OverloadResolutionPriority(1)]
    public void LogScreenShown(
        string? screenName,
        string? argumentType,
        string? argumentValue,
        IReadOnlyDictionary<string, object?>? payload = null)
    {
        // The name stays null in the event that is handed on, so this path does not use
        // AnalyticEvents.
        var shown = Create(name: null, argumentType, argumentValue, GameType, screenName);
        LogScreenShown(shown with { PayloadObject = payload });
    }

    public void LogScreenShown(
        string? screenName,
        string? argumentType,
        string? argumentValue,
        IReadOnlyDictionary<string, string?>? payload)
    {
        var shown = Create(name: null, argumentType, argumentValue, GameType, screenName);
        LogScreenShown(shown with { PayloadString = payload });
    }

    /// <summary>
    /// Sets everything but the payload, which the caller adds. Most parameters share one type, so
    /// swapped arguments would still compile; keep the order. The two overloads without arguments
    /// build their events themselves, so a new common property must be set there too.
    /// </summary>
    Event Create(
        string? name, string? argumentType, string? argumentValue, string? gameType, string? screenName) => new()
    {
        Name = name,
        GameType = gameType,
        Subgame = Subgame,
        ScreenName = screenName,
        ArgumentType = argumentType,
        ArgumentValue = argumentValue,
    };
}
