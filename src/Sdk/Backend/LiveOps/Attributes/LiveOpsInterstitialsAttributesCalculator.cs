using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>
/// Two histories of limited length, each with the oldest entry first: the revenue of the interstitials that were shown, and whether each
/// attempt to show one was allowed by the rules.
/// </summary>
public sealed class InterstitialHistory
{
    [JsonProperty("revenues")] public List<double> Revenues { get; private set; } = [];
    [JsonProperty("ads_watched")] public List<bool> AdChecksHistory { get; private set; } = [];
}

/// <summary>Reports the player's average revenue per interstitial, and how often the rules allow an interstitial.</summary>
public sealed class LiveOpsInterstitialsAttributesCalculator(ILiveOpsAttributes attributes, ISavedValue<InterstitialHistory> saved)
{
    const int HistorySizeLimit = 200, RevenuesWindow = 30, AdChecksWindow = 20;

    InterstitialHistory History => saved.Value!;

    public void HandleAdShown(double revenue)
    {
        if (revenue > 0) Add(History.Revenues, revenue, RevenuesWindow, "average_interstitial_revenue", static latest => latest.Average());
    }

    public void HandleAdCheckCompleted(bool passed) =>
        Add(History.AdChecksHistory, passed, AdChecksWindow, "interstitial_show_rate",
            static latest => latest.Average(static p => p ? 1f : 0));

    void Add<TElement, TValue>(
        List<TElement> all, TElement element, int window, string attribute, Func<IEnumerable<TElement>, TValue> summarize)
    {
        all.Add(element);
        if (all.Count > HistorySizeLimit) all.RemoveAt(0);
        if (all.Count >= window) attributes.SetAttribute($"{attribute}_{window}", summarize(all.TakeLast(window)));
        saved.Save();
    }
}
