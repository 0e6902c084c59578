using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>Defines which games have power-ups and how the player can get more of them.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PowerupsConfig
{
    [JsonProperty("modes_enabled")] public Dictionary<string, bool>? ModesEnabled;
    [JsonProperty("purchase_type")] public string? RawPurchaseType;
    /// <summary>Not used, like all settings for unlocking, because power-ups are available from the start.</summary>
    [JsonProperty("show_tutorial_on_unlock")] public bool ShowTutorialOnUnlock;
    [JsonProperty("show_unlock_animation")] public bool ShowUnlockAnimation;

    /// <summary>The power-ups by key, in the order they are set up.</summary>
    [JsonProperty("power_ups")] public Dictionary<string, BasePowerupConfig>? Powerups;

    public PurchaseType PurchaseType() => PurchaseTypeHelper.GetPurchaseType(RawPurchaseType);
    public AdType AdType() => PurchaseTypeHelper.GetAdType(RawPurchaseType);

    public bool IsModeEnabled(string key) => ModesEnabled?.GetValueOrDefault(key) ?? false;

    public bool IsModeEnabled(GameLogic.GameMode mode) => mode switch
    {
        GameLogic.GameMode.Classic => IsModeEnabled("classic"),
        GameLogic.GameMode.DailyChallenge => IsModeEnabled("dc"),
        GameLogic.GameMode.Journey => IsModeEnabled("journey"),
        _ => false,
    };

    /// <summary>Returns the config of a power-up, or an empty one if the power-up is not offered.</summary>
    public BasePowerupConfig GetPowerupConfig(string key) => Powerups?.GetValueOrDefault(key) ?? new();

    public int GetCoinsCost(RewardType type, int purchases)
    {
        var key = RewardsStringTypeMapper.GetRewardStringValue(type);
        if (Powerups?.GetValueOrDefault(key) is { } powerup) return powerup.GetCoinsCost(purchases);

        Log.Warning($"Powerup of type {type} is not implemented");
        return 0;
    }
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class BasePowerupConfig
{
    /// <summary>
    /// The amount that the player receives once for free, unless they have already owned the power-up.
    /// </summary>
    [JsonProperty("initial_amount")] public int InitialAmount;
    [JsonProperty("purchase_amount")] public int PurchaseAmount;
    [JsonProperty("coins_cost")] public int[]? CoinsCost;
    [JsonProperty("unlock_config")] public UnlockConfig? UnlockConfig;

    /// <summary>
    /// Returns the price after the given number of purchases in a game. The last price applies to all further
    /// purchases.
    /// </summary>
    public int GetCoinsCost(int purchases)
    {
        if (CoinsCost is not { Length: > 0 }) return 0;

        var index = Math.Clamp(purchases, 0, CoinsCost.Length - 1);
        return CoinsCost[index];
    }
}

/// <summary>The condition for unlocking a power-up.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UnlockConfig
{
    [JsonProperty("type")] public string? RawUnlockType;
    [JsonProperty("amount")] public int Amount;

    /// <summary>The unlock type, or null if it is missing or unknown.</summary>
    public UnlockType? Type => RawUnlockType switch
    {
        "classic_score" => UnlockType.ClassicScore,
        "classic_games" => UnlockType.ClassicGames,
        "classic_total_score" => UnlockType.ClassicTotalScore,
        "dc_games" => UnlockType.DcGames,
        "journey_games" => UnlockType.JourneyGames,
        _ => null,
    };
}

/// <summary>
/// What counts towards the unlock: the score of a single classic game, the total classic score, or the games played in
/// a mode.
/// </summary>
public enum UnlockType { ClassicScore = 1, ClassicGames, ClassicTotalScore, DcGames, JourneyGames }
