using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>
/// The effect of a play-on. Rocket clears part of the board and guarantees that the next bank fits. Revive clears
/// nothing, but guarantees this for as many banks as configured.
/// </summary>
public enum PlayOnType { Rocket, Revive }

/// <summary>
/// Defines when the player can continue a lost game (a play-on), what this costs and what effect it has.
/// </summary>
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
        /// <summary>The maximum number of play-ons per game; 9999 means unlimited.</summary>
        [JsonProperty("purchase_attempts")] public int PurchaseAttempts;
        /// <summary>The minimum number of attempts at a level for play-ons to be offered.</summary>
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
    /// <summary>How long the player has to wait between two play-on purchases, in seconds.</summary>
    [JsonProperty("purchase_cooldown")] public int PurchaseCooldown;
    [JsonProperty("purchase_type")] public string? RawPurchaseType;
    /// <summary>The price of each successive play-on in a game. The last price applies to all further ones.</summary>
    [JsonProperty("rocket_coins_cost")] public int[] RocketCoinsCost = [];

    /// <summary>
    /// The effect of a play-on. Unknown types are treated as Revive. They are never offered, but can still occur if the
    /// config changes after the player has paid for a play-on.
    /// </summary>
    public PlayOnType PlayOnType => Type == "rocket" ? PlayOnType.Rocket : PlayOnType.Revive;

    public PurchaseType PurchaseType() => PurchaseTypeHelper.GetPurchaseType(RawPurchaseType);
    public AdType AdType() => PurchaseTypeHelper.GetAdType(RawPurchaseType);

    public override string ToString() =>
        $"Available: {Available}; Prices: {string.Join(",", RocketCoinsCost)}; Layout: {RocketLayout}";
}
