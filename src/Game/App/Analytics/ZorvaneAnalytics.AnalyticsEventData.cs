public sealed partial class ZorvaneAnalytics
{
    /// <summary>An analytics event in serializable form, saved so that it can be logged later.</summary>
    public sealed class AnalyticsEventData
    {
        public string eventName = "";
        public string? argumentType, argumentValue, gameType, screenName;
        public Dictionary<string, object?>? payload;
        /// <summary>The time to log for the event, in UTC.</summary>
        public DateTime createdAt = Time.Utc;

        public AnalyticsEventData() { }

        public AnalyticsEventData(Event e) =>
            (eventName, argumentType, argumentValue, gameType, screenName, payload) =
            (e.Name ?? "", e.ArgumentType, e.ArgumentValue, e.GameType, e.ScreenName, e.PayloadObject is { } data ? new(data) : null);

        public Event ToEvent() => new()
        {
            Name = eventName, ArgumentType = argumentType, ArgumentValue = argumentValue,
            GameType = gameType, ScreenName = screenName, PayloadObject = payload,
        };

        public override string ToString() =>
            $"[{nameof(eventName)}: {eventName}, {nameof(argumentType)}: {argumentType}, {nameof(argumentValue)}: {argumentValue}, "
            + $"{nameof(gameType)}: {gameType}, {nameof(screenName)}: {screenName}, {nameof(createdAt)}: {createdAt}]";
    }
}
