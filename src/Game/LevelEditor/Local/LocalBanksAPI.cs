using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Stores the list of banks in a local file. There is at most one bank per type of level.</summary>
public sealed class LocalBanksAPI : IBankAPI
{
    public const string FilenameBanksData = "LocalBanksAPI_data.json";

    const int BankId = 417;
    const string BankName = "[DEV] level editor";
    const string FirstBankType = "journey";
    const string Goal = "goals";

    readonly ILevelEditorDataStorage storage;
    /// <summary>
    /// The names of the level files, keyed by bank type. If the list of banks cannot be read, all operations fail.
    /// </summary>
    readonly Task<Dictionary<string, List<string>>> levelFiles;

    public LocalBanksAPI(ILevelEditorDataStorage storage)
    {
        this.storage = storage;
        levelFiles = LoadIndex();
    }

    public async Task<GetBanksResponse> GetBanks(GetBanksRequest request)
    {
        var banks = await levelFiles;
        return new(banks.Select(static bank => new GetBanksResponse.BanksData
        {
            Id = BankId,
            Name = BankName,
            BankType = bank.Key,
            LevelsCount = bank.Value.Count,
            UpdatedAt = Time.Local.ToString("d", CultureInfo.CurrentCulture),
        }));
    }

    public async Task<GetSingleBankResponse> GetSingleBank(GetSingleBankRequest request)
    {
        var banks = await levelFiles;
        var filenames = banks.GetValueOrDefault(request.bankType) ?? [];

        var levels = new List<GetSingleBankResponse.LevelsData>();
        foreach (var filename in filenames)
        {
            var text = await storage.Load(filename)
                ?? throw new FileNotFoundException($"Level file \"{filename}\" not found");
            var level = JSON.Deserialize<LocalLevelsAPI.DataInternal>(text)
                ?? throw new InvalidDataException($"Level file \"{filename}\" is empty");
            levels.Add(new(level.LevelId, level.Name, Goal));
        }
        return new(levels);
    }

    public async Task<ToggleEditingResponse> ToggleEditing(ToggleEditingRequest request)
    {
        await levelFiles;
        return new(request.LockEditing);
    }

    /// <summary>Adds a level to a bank and saves the list of banks.</summary>
    public async Task AddLevelToBank(string bankType, string levelFilename)
    {
        var banks = await levelFiles;
        if (!banks.TryGetValue(bankType, out var files))
        {
            files = [];
            banks[bankType] = files;
        }
        if (!files.Contains(levelFilename)) files.Add(levelFilename);
        await storage.Save(FilenameBanksData, JSON.Serialize(banks));
    }

    async Task<Dictionary<string, List<string>>> LoadIndex()
    {
        var text = await storage.Load(FilenameBanksData);
        if (string.IsNullOrEmpty(text)) return new() { [FirstBankType] = [] };

        return JSON.Deserialize<Dictionary<string, List<string>>>(text) ?? [];
    }
}
