using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>Which power-ups games have, and on which terms more of them can be had.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PowerupsConfig
{
    [JsonProperty("modes_enabled")] public Dictionary<string, bool>? ModesEnabled;
    [JsonProperty("purchase_type")] public string? PurchaseWord;
    /// <summary>For versions that lock power-ups at first. This one has them from the start, and only hands their terms on.</summary>
    [JsonProperty("show_tutorial_on_unlock")] public bool ShowTutorialOnUnlock;
    [JsonProperty("show_unlock_animation")] public bool ShowUnlockAnimation;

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
    [JsonProperty("unlock_config")] public UnlockConfig? UnlockConfig;

    /// <summary>The price after so many purchases in a game; the last one repeats.</summary>
    public int GetCoinsCost(int purchases) =>
        CoinsCost is not { Length: > 0 } ? 0 : CoinsCost[Math.Clamp(purchases, 0, CoinsCost.Length - 1)];
}

/// <summary>What a player has to reach before a power-up is his.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UnlockConfig
{
    [JsonProperty("type")] public string? UnlockWord;
    [JsonProperty("amount")] public int Amount;

    /// <summary>None for a word that this version does not know: the other terms hold all the same.</summary>
    public UnlockType? Type => UnlockWord switch
    {
        "classic_score" => UnlockType.ClassicScore,
        "classic_games" => UnlockType.ClassicGames,
        "classic_total_score" => UnlockType.ClassicTotalScore,
        "dc_games" => UnlockType.DcGames,
        "journey_games" => UnlockType.JourneyGames,
        _ => null,
    };
}

/// <summary>A score in one classic game, or in all of them together, or a number of games of a mode.</summary>
public enum UnlockType { ClassicScore = 1, ClassicGames, ClassicTotalScore, DcGames, JourneyGames }
