using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>What a bought continue does: a rocket clears part of the board, or the next banks are sure to fit.</summary>
public enum PlayOnType { Rocket, Revive }

/// <summary>The terms on which a lost game can be continued.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PlayOnConfig
{
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class PlayOnLayout
    {
        [JsonProperty("type")] public string Type = "";
        public override string ToString() => $"Type: {Type}";
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class PlayOnLevel
    {
        /// <summary>The most continues in a game; 9999 for no limit.</summary>
        [JsonProperty("purchase_attempts")] public int PurchaseAttempts;
        /// <summary>The attempts at a level before a continue is offered.</summary>
        [JsonProperty("surface_from_attempt")] public int SurfaceFromAttempt;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class PlayOnFigureBank
    {
        [JsonProperty("banks_amount")] public int BanksAmount;
    }

    [JsonProperty("type")] public string Type = "rocket";
    [JsonProperty("rocket_layout")] public PlayOnLayout RocketLayout = new();
    [JsonProperty("level")] public PlayOnLevel Level = new();
    [JsonProperty("figure_bank_config")] public PlayOnFigureBank FigureBankConfig = new();
    [JsonProperty("available")] public bool Available;
    /// <summary>Seconds after a continue during which the next cannot be bought.</summary>
    [JsonProperty("purchase_cooldown")] public int PurchaseCooldown;
    [JsonProperty("purchase_type")] public string? PurchaseWord;
    /// <summary>The price by the number of continues already used; the last one repeats.</summary>
    [JsonProperty("rocket_coins_cost")] public int[] RocketCoinsCost = [];

    /// <summary>
    /// A kind that this version does not know brings new figures too: it is not offered, but terms can change after a continue was paid.
    /// </summary>
    public PlayOnType PlayOnType => Type == "rocket" ? PlayOnType.Rocket : PlayOnType.Revive;

    public PurchaseType PurchaseType() => PurchaseTypeHelper.GetPurchaseType(PurchaseWord);
    public AdType AdType() => PurchaseTypeHelper.GetAdType(PurchaseWord);

    public override string ToString() => $"Available: {Available}; Prices: {string.Join(",", RocketCoinsCost)}; Layout: {RocketLayout}";
}
