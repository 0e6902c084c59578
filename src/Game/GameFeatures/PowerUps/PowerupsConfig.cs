using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>Which power-ups games have, and on which terms more of them can be had.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PowerupsConfig
{
    [JsonProperty("modes_enabled")] public Dictionary<string, bool>? ModesEnabled;
    [JsonProperty("purchase_type")] public string? PurchaseWord;

    /// <summary>By their keys, in the order in which they are set up.</summary>
    [JsonProperty("power_ups")] public Dictionary<string, BasePowerupConfig>? Powerups;

    public PurchaseType PurchaseType() => PurchaseTypeHelper.GetPurchaseType(PurchaseWord);
    public AdType AdType() => PurchaseTypeHelper.GetAdType(PurchaseWord);

    public bool IsModeEnabled(string key) => ModesEnabled?.GetValueOrDefault(key) ?? false;

    public bool IsModeEnabled(GameLogic.GameMode mode) => mode switch
    {
        GameLogic.GameMode.Classic => IsModeEnabled("classic"),
        GameLogic.GameMode.DailyChallenge => IsModeEnabled("dc"),
        GameLogic.GameMode.Journey => IsModeEnabled("journey"),
        _ => false,
    };

    /// <summary>The terms of one power-up; empty ones for a power-up that is not offered.</summary>
    public BasePowerupConfig GetPowerup(string key) => Powerups?.GetValueOrDefault(key) ?? new();

    public int GetCoinsCost(RewardType type, int purchases)
    {
        if (Powerups?.GetValueOrDefault(RewardsStringTypeMapper.GetRewardStringValue(type)) is { } powerup)
            return powerup.GetCoinsCost(purchases);
        Log.Warning($"Powerup of type {type} is not implemented");
        return 0;
    }
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class BasePowerupConfig
{
    /// <summary>Given once to every player.</summary>
    [JsonProperty("initial_amount")] public int InitialAmount;
    [JsonProperty("purchase_amount")] public int PurchaseAmount;
    [JsonProperty("coins_cost")] public int[]? CoinsCost;

    /// <summary>The price after so many purchases in a game; the last one repeats.</summary>
    public int GetCoinsCost(int purchases) =>
        CoinsCost is not { Length: > 0 } ? 0 : CoinsCost[Math.Clamp(purchases, 0, CoinsCost.Length - 1)];
}
