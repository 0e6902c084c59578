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
public sealed class LiveOpsInterstitialsAttributesCalculator(ILiveOpsAttributes attributes, ISavedValue<InterstitialHistory> saved)
{
    const int HistorySizeLimit = 200;
    const int RevenuesWindow = 30;
    const int AdChecksWindow = 20;

    InterstitialHistory History => saved.Value!;

    public void HandleAdShown(double revenue)
    {
        if (revenue > 0)
        {
            Add(History.Revenues, revenue, RevenuesWindow, "average_interstitial_revenue", static revenues => revenues.Average());
        }
    }

    public void HandleAdCheckCompleted(bool passed) =>
        Add(History.AdChecksHistory, passed, AdChecksWindow, "interstitial_show_rate",
            static checks => checks.Average(static p => p ? 1f : 0));

    void Add<TElement, TValue>(
        List<TElement> history, TElement element, int window, string attribute, Func<IEnumerable<TElement>, TValue> summarize)
    {
        history.Add(element);
        if (history.Count > HistorySizeLimit) history.RemoveAt(0);
        if (history.Count >= window) attributes.SetAttribute($"{attribute}_{window}", summarize(history.TakeLast(window)));
        saved.Save();
    }
}
