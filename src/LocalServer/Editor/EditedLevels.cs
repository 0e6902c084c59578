using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The levels of all banks. Each level that a designer has saved is stored in a file, and replaces the original with
/// the same id, if any.
/// </summary>
sealed class EditedLevels
{
    // The id of an original level combines its bank and its number. All new levels have higher ids.
    const int IdsPerBank = 1000;
    const int FirstNewId = 1_000_000;

    readonly string folder;
    /// <summary>The levels by id, in ascending order.</summary>
    readonly SortedDictionary<int, EditedLevel> levels = [];
    /// <summary>The ids of levels that cannot be opened or saved until somebody has corrected their files.</summary>
    readonly HashSet<int> damagedLevels = [];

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
                    Id = bank.Id * IdsPerBank + number,
                    Bank = bank.Id,
                    Name = $"{number} {level["name"]}",
                    Config = (JObject)level["config"]!,
                });
            }
        }

        foreach (var path in Directory.EnumerateFiles(folder, "*.json"))
        {
            // A file copied from another server may contain the id of a different level, so the name determines the id.
            var name = Path.GetFileNameWithoutExtension(path);
            if (!int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var id)) continue;

            if (PrivateFile.Read<EditedLevel>(path) is { Name: not null, Config: not null } level)
            {
                Add(level with { Id = id });
            }
            else
            {
                damagedLevels.Add(id);
            }
        }
    }

    /// <summary>
    /// Returns the levels of a bank: new levels first, starting with the latest, followed by those that shipped with
    /// the game.
    /// </summary>
    public IEnumerable<EditedLevel> Of(EditedBank bank)
    {
        var all = levels.Values.Where(level => level.Bank == bank.Id).ToArray();
        var originals = all.Where(static level => level.Id < FirstNewId);
        var newLevels = all.Where(static level => level.Id >= FirstNewId);

        // The bank of a damaged new level is unknown, so all banks list it.
        var damagedNewLevels = damagedLevels
            .Where(static id => id >= FirstNewId)
            .Select(static id => new EditedLevel { Id = id });
        return [.. damagedNewLevels, .. newLevels.Reverse(), .. originals];
    }

    /// <summary>Returns null if there is no such level. Throws if its file is damaged.</summary>
    public EditedLevel? Find(int id)
    {
        if (damagedLevels.Contains(id))
        {
            throw new IOException($"{PathOf(id)} is damaged. Correct or delete it, and restart the server.");
        }
        return levels.GetValueOrDefault(id);
    }

    /// <summary>Saves a new level, or a new version of an existing one.</summary>
    public void Save(EditedLevel level)
    {
        PrivateFile.Write(PathOf(level.Id), JsonConvert.SerializeObject(level));
        Add(level);
    }

    /// <summary>Returns an id that no file uses, not even a damaged one.</summary>
    public int GetNewId()
    {
        var id = FirstNewId;
        while (File.Exists(PathOf(id))) id++;
        return id;
    }

    void Add(EditedLevel level) => levels[level.Id] = level;

    string PathOf(int id) => Path.Combine(folder, $"{id}.json");
}
