/*
 * Defines how a single level is created, read and updated. Properties marked JsonIgnore say where
 * the level belongs and stay out of the JSON, so an implementation has to pass them on separately.
 */
using Newtonsoft.Json;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Provides access to individual levels.</summary>
public interface ILevelsAPI
{
    Task<CreateLevelResponse> CreateLevel(CreateLevelRequest request);
    Task<GetLevelResponse> GetLevel(GetLevelRequest request);
    Task<UpdateLevelResponse> UpdateLevel(UpdateLevelRequest request);
}

public sealed record CreateLevelRequest(
    [property: JsonIgnore] string bankType,
    [property: JsonIgnore] int bankId,
    string name,
    NewGameLogicProvider config);

public sealed record CreateLevelResponse(int id, string name, NewGameLogicProvider config);

public sealed record GetLevelRequest(int levelId, string bankType);

/// <summary>
/// Both values can be null. RemoteDataService turns a missing name into an empty one, but throws if
/// the configuration is missing.
/// </summary>
public sealed record GetLevelResponse(string? name, NewGameLogicProvider? config);

public sealed record UpdateLevelRequest(
    [property: JsonIgnore] string bankType,
    [property: JsonIgnore] int levelId,
    string name,
    NewGameLogicProvider config)
{
    public override string ToString() => JSON.Serialize(this);
}

public sealed record UpdateLevelResponse;
