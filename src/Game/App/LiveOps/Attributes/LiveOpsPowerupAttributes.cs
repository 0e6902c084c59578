/*
 * Keeps running totals of power-up uses, play-ons and purchase popup views in a PowerupHistory,
 * which the base class ties to a saved value. Each public method raises one counter and then
 * passes the new total, not the increment, to UpdateAttribute.
 */
using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>Counts power-up uses, play-ons and views of the power-up purchase popup for the live-ops service.</summary>
public interface ILiveOpsPowerupAttributes
{
    void PowerUpUsed(PowerUpType type);
    void PlayOnUsed();
    /// <summary>Counts a view of the power-up purchase popup.</summary>
    void PurchasePopupShown();
}

public sealed class LiveOpsPowerupAttributes(
    ILiveOpsAttributes attributes, ISavedValue<LiveOpsPowerupAttributes.PowerupHistory> saved)
    : LiveOpsAttributesWithHistoryStorage<LiveOpsPowerupAttributes.PowerupHistory>(attributes, saved),
        ILiveOpsPowerupAttributes
{
    public sealed class PowerupHistory
    {
        /// <summary>
        /// These names are the JSON keys of the stored history and match the attribute keys used
        /// below. A changed name would no longer match data stored under the old one, and that
        /// counter would read as 0.
        /// </summary>
        [JsonProperty("singletile_usage")] public int SingleTileUsageCount;
        [JsonProperty("arrow_usage")] public int ArrowUsageCount;
        [JsonProperty("cannon_usage")] public int CannonUsageCount;
        [JsonProperty("play_on_usage")] public int PlayOnUsageCount;
        [JsonProperty("powerup_purchase_popup_views")] public int PowerupPurchasePopupViewsCount;
    }

    public void PowerUpUsed(PowerUpType type)
    {
        // A type without a case here changes no counter and reports nothing.
        switch (type)
        {
            case PowerUpType.SingleTile:
                History.SingleTileUsageCount++;
                UpdateAttribute("singletile_usage", History.SingleTileUsageCount);
                break;
            case PowerUpType.Cannon:
                History.CannonUsageCount++;
                UpdateAttribute("cannon_usage", History.CannonUsageCount);
                break;
            case PowerUpType.Arrow:
                History.ArrowUsageCount++;
                UpdateAttribute("arrow_usage", History.ArrowUsageCount);
                break;
        }
    }

    public void PlayOnUsed()
    {
        // The counter is raised before it is reported, so the use being handled is included: a
        // total of 4 is sent as 5.
        History.PlayOnUsageCount++;
        UpdateAttribute("play_on_usage", History.PlayOnUsageCount);
    }

    public void PurchasePopupShown()
    {
        History.PowerupPurchasePopupViewsCount++;
        UpdateAttribute("powerup_purchase_popup_views", History.PowerupPurchasePopupViewsCount);
    }
}
