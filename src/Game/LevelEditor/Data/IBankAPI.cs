/*
 * Defines the calls that list the banks, list the levels of one bank and switch its editing lock,
 * with the JSON shapes of their requests and responses. A bank is addressed by its type and ID
 * together: GetBanks supplies both, and the other two requests pass them back.
 */
using Newtonsoft.Json;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides access to the level banks.</summary>
public interface IBankAPI
{
    Task<GetBanksResponse> GetBanks(GetBanksRequest request);
    Task<GetSingleBankResponse> GetSingleBank(GetSingleBankRequest request);
    Task<ToggleEditingResponse> ToggleEditing(ToggleEditingRequest request);
}

public sealed record GetBanksRequest;

public sealed record GetBanksResponse([property: JsonProperty("banks")] IEnumerable<GetBanksResponse.BanksData> Banks)
{
    /// <summary>The data of a bank without its levels.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class BanksData
    {
        [JsonProperty("id")] public int Id { get; set; }
        [JsonProperty("name")] public string Name { get; set; } = "";
        /// <summary>Whether players receive the levels of this bank.</summary>
        [JsonProperty("in_use")] public bool InUse { get; set; }
        [JsonProperty("levels_count")] public int LevelsCount { get; set; }
        [JsonProperty("bank_type")] public string BankType { get; set; } = "";
        [JsonProperty("updated_at")] public string UpdatedAt { get; set; } = "";
    }
}

/// <summary>
/// The ID alone does not identify a bank: LocalBanksAPI gives all its banks the same ID and finds
/// the levels by type.
/// </summary>
public sealed record GetSingleBankRequest(int bankId, string bankType);

public sealed record GetSingleBankResponse(
    [property: JsonProperty("Levels")] IEnumerable<GetSingleBankResponse.LevelsData> Levels)
{
    /// <summary>A summary of a level.</summary>
    public sealed record LevelsData(int id, string? name, string? goal);
}

/// <summary>
/// Only lock_editing goes into the JSON. An implementation that needs to know the bank has to read
/// the type and ID from the properties.
/// </summary>
public sealed record ToggleEditingRequest(
    [property: JsonIgnore] string bankType,
    [property: JsonIgnore] int bankId,
    [property: JsonProperty("lock_editing")] bool LockEditing);

public sealed record ToggleEditingResponse([property: JsonProperty("lock_editing")] bool LockEditing);
