namespace Zorvane.Playing;

/// <summary>The game's analytics with an additional tracker that records all events.</summary>
sealed class OverheardAnalytics(List<ToldEvent> told) : Zorvane.Analytics.Analytics(ZorvaneNavigation.Instance)
{
    sealed class Tracker(List<ToldEvent> told) : AnalyticsTracker
    {
        protected override void LogEventImplementation(Event e, DateTime? timestamp) => told.Add(new(e, timestamp));
    }

    protected override List<AnalyticsTracker> SetupTrackerList() => [new Tracker(told), .. base.SetupTrackerList()];
}
