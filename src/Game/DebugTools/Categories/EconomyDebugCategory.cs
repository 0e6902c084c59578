/*
 * Collects the rewards of a chosen place, sets the number of coins and activates the economy. Once
 * the economy is available, the activation item gives way to a plain readout.
 */
using RewardPlace = Zorvane.Scripts.Managers.Economy.EconomyManager.RewardPlace;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Debug options for rewards and coins, and for activating the economy.</summary>
public sealed class EconomyDebugCategory(
    IZorvaneNavigation navigation,
    LazyInject<EconomyManager> economy,
    LazyInject<IEconomyInitializeHelper> economySwitch)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Economy";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Action("Economy collect place", () => Choose<RewardPlace>(Collect)),
        economySwitch.Value!.EconomyAvailable()
            ? DebugItem.Readout("Economy state", "ACTIVATED")
            : DebugItem.Action("Activate Economy", economySwitch.Value!.ActivateEconomy),
        DebugItem.Integer(
            "Coins", $"{economy.Value!.GetItemAmount<CoinsData>()}", economy.Value!.DebugSetAmount<CoinsData>),
    ];

    void Collect(RewardPlace place)
    {
        // PrepareReward returns null if the place has no reward. This is logged as an error
        // instead of thrown, since the tester may well pick such a place.
        if (economy.Value!.PrepareReward(place) is { } reward) economy.Value!.CollectAllReward(reward);
        else ZorvaneLogger.LogError($"Dont have rewards configured for place {place}", ZorvaneLogger.Context.Debug);
    }
}
