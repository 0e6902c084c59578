using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>What the server knows of one installed game.</summary>
sealed class Account
{
    /// <summary>One reward given to the player; it is listed until the game reports that the player has it.</summary>
    public sealed class Given
    {
        [JsonProperty("id")] public long Id;
        [JsonProperty("reward")] public JObject Reward = [];
        [JsonProperty("source")] public string Source = "";
        [JsonProperty("product")] public int? Product;
        [JsonProperty("transaction")] public string? Transaction;
        [JsonProperty("consumed")] public bool IsConsumed;
    }

    [JsonProperty("install_id")] public string InstallId = "";
    /// <summary>The day on which the game first started, in universal time.</summary>
    [JsonProperty("installed_on")] public DateTime InstalledOn;
    [JsonProperty("public_id")] public string PublicId = "";
    /// <summary>The tokens themselves are with the client alone.</summary>
    [JsonProperty("token_hashes")] public List<string> TokenHashes = [];
    [JsonProperty("grants")] public List<Given> Grants = [];
    /// <summary>The products that the player is about to buy.</summary>
    [JsonProperty("intents")] public List<long> Intents = [];
    /// <summary>The last value of each live-ops attribute.</summary>
    [JsonProperty("attributes")] public JObject Attributes = [];
    [JsonProperty("save")] public JObject Save = [];
    [JsonProperty("progress")] public JObject? Progress;

    /// <summary>
    /// Gives the player something under an id that he never met. The game remembers the ids of what it has got, also of an account that
    /// was lost and of other servers.
    /// </summary>
    public Given Grant(JObject reward, string source, int? product = null, string? transaction = null)
    {
        var given = new Given
        {
            Id = Math.Max(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), Grants.Count == 0 ? 1 : Grants[^1].Id + 1),
            Reward = reward,
            Source = source,
            Product = product,
            Transaction = transaction,
        };
        Grants.Add(given);
        return given;
    }
}
