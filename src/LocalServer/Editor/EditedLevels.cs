using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The levels of all banks. Each level that a designer has saved is stored in a file, and replaces the original with
/// the same id, if any.
/// </summary>
sealed class EditedLevels
{
    const int IdsOfBank = 1000;
    const int FirstNewId = 1_000_000;

    readonly string folder;
    readonly SortedDictionary<int, EditedLevel> levels = [];

    public EditedLevels(string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);

        foreach (var bank in EditedBank.All)
        {
            foreach (var level in bank.GetOriginalLevels())
            {
                var number = (int)level["number"]!;
                Add(new()
                {
                    Id = bank.Id * IdsOfBank + number,
                    Bank = bank.Id,
                    Name = $"{number} {level["name"]}",
                    Config = (JObject)level["config"]!,
                });
            }
        }

        foreach (var path in Directory.EnumerateFiles(folder, "*.json"))
        {
            // Damaged files are left in place, and the original level, if any, is used instead.
            if (PrivateFile.Read<EditedLevel>(path) is { Name: not null, Config: not null } level) Add(level);
        }
    }

    /// <summary>
    /// Returns the levels of a bank: new levels first, starting with the latest, followed by those that shipped with
    /// the game.
    /// </summary>
    public IEnumerable<EditedLevel> Of(EditedBank bank) =>
        from level in levels.Values
        where level.Bank == bank.Id
        orderby Math.Max(level.Id, FirstNewId - 1) descending, level.Id
        select level;

    public EditedLevel? Find(int id) => levels.GetValueOrDefault(id);

    /// <summary>Saves a new level, or a new version of an existing one.</summary>
    public void Save(EditedLevel level)
    {
        PrivateFile.Write(PathOf(level.Id), JsonConvert.SerializeObject(level));
        Add(level);
    }

    /// <summary>Returns an unused id. The ids of damaged files are not reused.</summary>
    public int GetNewId()
    {
        var id = FirstNewId;
        while (File.Exists(PathOf(id))) id++;
        return id;
    }

    void Add(EditedLevel level) => levels[level.Id] = level;

    string PathOf(int id) => Path.Combine(folder, $"{id}.json");
}
