public sealed partial class ZorvaneAnalytics
{
    /// <summary>An analytics event in serializable form, saved so that it can be logged later.</summary>
    public sealed class AnalyticsEventData
    {
        public string eventName = "";
        public string? argumentType;
        public string? argumentValue;
        public string? gameType;
        public string? screenName;
        public Dictionary<string, object?>? payload;
        /// <summary>The time to log for the event, in UTC.</summary>
        public DateTime createdAt = Time.Utc;

        /// <summary>
        /// Must be declared, because the other constructor suppresses the implicit one. It lets a
        /// serializer create an empty object and then fill its public fields.
        /// </summary>
        public AnalyticsEventData() { }

        public AnalyticsEventData(Event e)
        {
            eventName = e.Name ?? "";
            argumentType = e.ArgumentType;
            argumentValue = e.ArgumentValue;
            gameType = e.GameType;
            screenName = e.ScreenName;
            // Copied, so that entries later added to or removed from the event's payload do not
            // reach the saved data. The values themselves are shared.
            payload = e.PayloadObject is { } data ? new(data) : null;
        }

        /// <summary>
        /// Leaves out createdAt, which LogAllSavedData passes separately as the timestamp, so that
        /// the event keeps its own time and not that of the next launch.
        /// </summary>
        public Event ToEvent() => new()
        {
            Name = eventName,
            ArgumentType = argumentType,
            ArgumentValue = argumentValue,
            GameType = gameType,
            ScreenName = screenName,
            PayloadObject = payload,
        };

        public override string ToString() =>
            $"[eventName: {eventName}, argumentType: {argumentType}, argumentValue: {argumentValue}, "
            + $"gameType: {gameType}, screenName: {screenName}, createdAt: {createdAt}]";
    }
}
