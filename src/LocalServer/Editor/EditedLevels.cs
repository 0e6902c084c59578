using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The levels of all banks: those of the game, and for each that a designer saved a file of its own.</summary>
sealed class EditedLevels
{
    const int IdsOfBank = 1000, FirstNewId = 1_000_000;

    static readonly JsonSerializerSettings settings = new() { DateParseHandling = DateParseHandling.None };

    readonly string folder;
    readonly SortedDictionary<int, EditedLevel> levels = [];

    public EditedLevels(string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);
        foreach (var bank in EditedBank.All)
            foreach (var level in bank.Shipped())
            {
                var number = (int)level["number"]!;
                Add(new()
                {
                    Id = bank.Id * IdsOfBank + number, Bank = bank.Id,
                    Name = $"{number} {level["name"]}", Config = (JObject)level["config"]!,
                });
            }
        foreach (var path in Directory.EnumerateFiles(folder, "*.json"))
            if (Read(path) is { } level) Add(level);
    }

    /// <summary>The levels of a bank: first those that designers have saved, the latest one on top, then those of the game.</summary>
    public IEnumerable<EditedLevel> Of(EditedBank bank) =>
        from level in levels.Values
        where level.Bank == bank.Id
        orderby Math.Max(level.Id, FirstNewId - 1) descending, level.Id
        select level;

    public EditedLevel? Find(int id) => levels.GetValueOrDefault(id);

    /// <summary>Keeps a new level, or a new version of one that is there.</summary>
    public void Save(EditedLevel level)
    {
        PrivateFile.Write(PathOf(level.Id), JsonConvert.SerializeObject(level));
        Add(level);
    }

    /// <summary>An id that no level has, not even one whose file is damaged.</summary>
    public int GetNewId()
    {
        var id = FirstNewId;
        while (File.Exists(PathOf(id))) id++;
        return id;
    }

    void Add(EditedLevel level) => levels[level.Id] = level;

    string PathOf(int id) => Path.Combine(folder, $"{id}.json");

    /// <summary>A file that somebody damaged stays where it is, and the level is as it came with the game.</summary>
    static EditedLevel? Read(string path)
    {
        try
        {
            return JsonConvert.DeserializeObject<EditedLevel>(File.ReadAllText(path), settings)
                is { Name: not null, Config: not null } level
                ? level
                : null;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
