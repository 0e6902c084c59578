using Zorvane.Engine;

namespace Corvantis.Analytics;

/// <summary>Divides the use of the application into numbered sessions.</summary>
public static class AnalyticsSessionHelper
{
    public static int SessionNumber => Prefs.GetInt("QRV_SessionNumber");
    public static float GetSessionLength(bool includeBackgroundTime) => Time.Real;
    public static float GetLifetimeSessionLength(bool includeBackgroundTime) => Time.Real;
}
