using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>
/// Two histories of limited length, each with the oldest entry first: the revenue of interstitials that earned any, and
/// the results of the checks whether an interstitial is allowed.
/// </summary>
public sealed class InterstitialHistory
{
    [JsonProperty("revenues")] public List<double> Revenues { get; private set; } = [];
    [JsonProperty("ads_watched")] public List<bool> AdChecksHistory { get; private set; } = [];
}

/// <summary>
/// Reports the average revenue of the latest interstitials that earned any, and the share of the latest ad checks that
/// passed.
/// </summary>
public sealed class LiveOpsInterstitialsAttributesCalculator(
    ILiveOpsAttributes attributes,
    ISavedValue<InterstitialHistory> saved)
{
    const int HistorySizeLimit = 200;
    const int RevenuesWindow = 30;
    const int AdChecksWindow = 20;

    InterstitialHistory History => saved.Value!;

    public void HandleAdShown(double revenue)
    {
        if (revenue > 0)
        {
            Add(History.Revenues, revenue);
            Report("average_interstitial_revenue", History.Revenues, RevenuesWindow, static latest => latest.Average());
            saved.Save();
        }
    }

    public void HandleAdCheckCompleted(bool passed)
    {
        Add(History.AdChecksHistory, passed);
        Report("interstitial_show_rate", History.AdChecksHistory, AdChecksWindow, ShareOfPassed);
        saved.Save();
    }

    static void Add<T>(List<T> history, T element)
    {
        history.Add(element);
        if (history.Count > HistorySizeLimit) history.RemoveAt(0);
    }

    /// <summary>Reports a summary of the latest elements, once there are enough of them to fill the window.</summary>
    void Report<T, TSummary>(string attribute, List<T> history, int window, Func<IEnumerable<T>, TSummary> summarize)
    {
        if (history.Count < window) return;

        var latest = history.TakeLast(window);
        attributes.SetAttribute($"{attribute}_{window}", summarize(latest));
    }

    static float ShareOfPassed(IEnumerable<bool> checks) => checks.Average(static passed => passed ? 1f : 0);
}
