using Zorvane.Engine;

public sealed partial class ZorvaneAnalytics
{
    /// <summary>An event that is kept to be logged later.</summary>
    public sealed class AnalyticsEventData
    {
        public string eventName = "";
        public string? argumentType, argumentValue, gameType, screenName;
        public Dictionary<string, object?>? payload;
        /// <summary>In universal time.</summary>
        public DateTime createdAt = Time.Utc;
    }
}
