using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The server's data about one install of the game.</summary>
sealed class Account
{
    /// <summary>
    /// A reward granted to the player. The server keeps offering it until the game confirms that the player has
    /// received it.
    /// </summary>
    public sealed class GrantedReward
    {
        [JsonProperty("id")] public long Id;
        [JsonProperty("reward")] public JObject Reward = [];
        [JsonProperty("source")] public string Source = "";
        [JsonProperty("product")] public int? Product;
        [JsonProperty("transaction")] public string? Transaction;
        [JsonProperty("consumed")] public bool IsConsumed;
    }

    [JsonProperty("install_id")] public string InstallId = "";
    /// <summary>The UTC date on which the game last registered, usually that of its first launch.</summary>
    [JsonProperty("installed_on")] public DateTime InstalledOn;
    [JsonProperty("public_id")] public string PublicId = "";
    /// <summary>The hashes of the install's valid tokens. The tokens themselves are known only to the client.</summary>
    [JsonProperty("token_hashes")] public List<string> TokenHashes = [];
    [JsonProperty("grants")] public List<GrantedReward> Grants = [];
    /// <summary>The ids of the products that the player is currently buying.</summary>
    [JsonProperty("intents")] public List<long> Intents = [];
    /// <summary>The latest value of each live-ops attribute.</summary>
    [JsonProperty("attributes")] public JObject Attributes = [];
    [JsonProperty("save")] public JObject Save = [];
    [JsonProperty("progress")] public JObject? Progress;

    /// <summary>
    /// Grants a reward under an id that is new to this player. Ids must never repeat, because the game remembers all
    /// rewards it has received, including those from lost accounts and other servers.
    /// </summary>
    public GrantedReward Grant(JObject reward, string source, int? product = null, string? transaction = null)
    {
        var nextId = Grants.Count == 0 ? 1 : Grants[^1].Id + 1;
        var grant = new GrantedReward
        {
            Id = Math.Max(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), nextId),
            Reward = reward,
            Source = source,
            Product = product,
            Transaction = transaction,
        };
        Grants.Add(grant);
        return grant;
    }
}
