/*
 * Keeps each level in a JSON file of its own, named after the bank type and level ID. Creating a
 * level picks an unused ID, writes the file and adds its name to the index of LocalBanksAPI, which
 * is where levels are listed from. Updating rewrites the file and leaves the index alone.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Stores the levels in local files.</summary>
public sealed class LocalLevelsAPI(ILevelEditorDataStorage storage, LocalBanksAPI banks) : ILevelsAPI
{
    /// <summary>The content of a level file.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class DataInternal
    {
        [JsonProperty] public int LevelId;
        [JsonProperty] public string BankType = "";
        [JsonProperty] public string Name = "";
        [JsonProperty] public NewGameLogicProvider Config = new();
    }

    const int SmallestId = 1024;
    const int IdsEnd = 1 << 30;

    public async Task<CreateLevelResponse> CreateLevel(CreateLevelRequest request)
    {
        var id = await GetNewLevelId(request.bankType);
        await Save(request.bankType, id, request.name, request.config);
        // The file has to exist before it is listed, because GetSingleBank throws if a listed file
        // is missing.
        await banks.AddLevelToBank(request.bankType, GetFilename(request.bankType, id));
        return new(id, request.name, request.config);
    }

    /// <summary>Loads a level, or generates a random one if its file is missing or empty.</summary>
    public async Task<GetLevelResponse> GetLevel(GetLevelRequest request)
    {
        var text = await storage.Load(GetFilename(request.bankType, request.levelId));
        if (string.IsNullOrEmpty(text))
        {
            // The generated level is not written to disk here. Its file appears once the level is
            // saved.
            var config = AbstractGameLogicComponentsProvider.CreateDebugConfig(GameLogic.ScoreMode.None);
            return new("dummy-level", (NewGameLogicProvider)config);
        }

        var level = JSON.Deserialize<DataInternal>(text)!;
        return new(level.Name, level.Config);
    }

    public async Task<UpdateLevelResponse> UpdateLevel(UpdateLevelRequest request)
    {
        await Save(request.bankType, request.levelId, request.name, request.config);
        return new();
    }

    Task Save(string bankType, int id, string name, NewGameLogicProvider config)
    {
        var level = new DataInternal { LevelId = id, BankType = bankType, Name = name, Config = config };
        return storage.Save(GetFilename(bankType, id), JSON.Serialize(level));
    }

    async Task<int> GetNewLevelId(string bankType)
    {
        // Draws random IDs until one has no file, or an empty one. Only files of this bank type
        // are checked, so levels of different types can share an ID.
        while (true)
        {
            var id = GlobalRandom.Range(SmallestId, IdsEnd);
            var existing = await storage.Load(GetFilename(bankType, id));
            if (string.IsNullOrEmpty(existing)) return id;
        }
    }

    /// <summary>
    /// Type "journey" and ID 2048 give "data_journey_2048.json". The index stores these names, so
    /// after a change of format GetLevel would no longer find the files listed there.
    /// </summary>
    static string GetFilename(string bankType, int id) =>
        string.Create(CultureInfo.InvariantCulture, $"data_{bankType}_{id}.json");
}
