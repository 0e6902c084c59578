using Zorvane.Engine;

namespace Corvantis.Analytics;

/// <summary>Stands in for the numbered sessions: each start is one, and none is counted.</summary>
public static class AnalyticsSessionHelper
{
    public static int SessionNumber => Prefs.GetInt("QRV_SessionNumber");
    public static float GetSessionLength(bool includeBackgroundTime) => Time.Real;
    public static float GetLifetimeSessionLength(bool includeBackgroundTime) => Time.Real;
}
