namespace Zorvane.Playing;

/// <summary>The game's analytics with an additional tracker that records the events.</summary>
sealed class RecordingAnalytics(List<RecordedEvent> events) : Zorvane.Analytics.Analytics(ZorvaneNavigation.Instance)
{
    sealed class Tracker(List<RecordedEvent> events) : AnalyticsTracker
    {
        protected override void LogEventImplementation(Event e, DateTime? timestamp) => events.Add(new(e, timestamp));
    }

    protected override List<AnalyticsTracker> SetupTrackerList() => [new Tracker(events), .. base.SetupTrackerList()];
}
