namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Loads and saves levels through the levels API, which accesses either the game server or local files.
/// </summary>
public sealed class RemoteDataService(ILevelsAPI levels) : IDataLayerService
{
    public async Task<LevelData> Load(LevelKey levelKey)
    {
        var level = await levels.GetLevel(new(levelKey.Id, levelKey.GameMode ?? ""));
        var config = level.config
            ?? throw new InvalidDataException($"The level {levelKey.Id} \"{level.name}\" has no configuration");
        return new() { Name = level.name ?? "", LogicProvider = config };
    }

    public Task Save(LevelKey levelKey, LevelData data) =>
        levels.UpdateLevel(new(levelKey.GameMode ?? "", levelKey.Id, data.Name, data.LogicProvider));
}
