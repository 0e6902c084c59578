using Newtonsoft.Json;

/// <summary>The state of a game, from which it can be resumed.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class GameStateVexo : ITilesCollectState
{
    static readonly Coord fieldSize = new(9, 9);

    [JsonProperty("board_id")] public string? BoardId;
    /// <summary>Always empty. Only kept because it is part of the save format.</summary>
    [JsonProperty] public List<FigureItem> doNoStripListFigureItem = [];
    /// <summary>The figure in each slot of the bank. A figure without a shape marks an empty slot.</summary>
    [JsonProperty] public FigureItem[] figures = [];
    /// <summary>The board as text. Only used by tutorial lessons, and in saves from earlier versions.</summary>
    [JsonProperty] public string field = "";
    [JsonProperty] public FieldData? FieldData;
    /// <summary>The gems on the board. Only used in saves from earlier versions.</summary>
    [JsonProperty] public List<MarkPoint> Marks = [];
    [JsonProperty] public int Score;
    [JsonProperty] public int Moves;
    /// <summary>The number of banks dealt so far.</summary>
    [JsonProperty] public int BankNumber;
    [JsonProperty] public GameLogic.CustomModeData Custom;
    [JsonProperty] SerializableRandom? randomState;
    [JsonProperty] public readonly Dictionary<int, int> TilesCollect = [];
    [JsonProperty] public int Seed;
    /// <summary>A play-on that has not been carried out yet.</summary>
    [JsonProperty] public PlayOnData? PendingPlayOnData;
    [JsonProperty] public int PlayOnCountOfActivations;
    /// <summary>The number of upcoming banks in which every figure is guaranteed to fit.</summary>
    [JsonProperty] public int placeableBankCount;
    /// <summary>The time played, in seconds.</summary>
    [JsonProperty] public float GameLength;
    /// <summary>
    /// Whether this game was selected for figures that are guaranteed to fit. Null if this has not been decided yet.
    /// </summary>
    [JsonProperty] public bool? GenerateValidShapesThisSession;

    bool hasGameStarted;
    bool availableToPlay;

    public GameStateVexo() => availableToPlay = true;

    public GameStateVexo(int seed, GameLogic.ScoreMode mode = GameLogic.ScoreMode.Basic) : this()
    {
        Custom.Mode = mode;
        Seed = seed;
    }

    public event Action<bool>? OnAvailabilityChanged;

    /// <summary>
    /// Whether the game has started. Older saves lack this property and are treated as started if any move was made.
    /// </summary>
    [JsonProperty]
    public bool HasGameStarted
    {
        get => hasGameStarted || Moves > 0;
        set => hasGameStarted = value;
    }

    /// <summary>Whether the game can be played; false once it has ended.</summary>
    [JsonProperty]
    public bool AvailableToPlay
    {
        get => availableToPlay;
        set
        {
            availableToPlay = value;
            OnAvailabilityChanged?.Invoke(value);
        }
    }

    /// <summary>Returns whether there is a started game that can be resumed.</summary>
    public bool IsActiveState() => AvailableToPlay && HasGameStarted;

    /// <summary>
    /// Converts a board that is stored as text. If there is no board at all, marks the game as not playable.
    /// </summary>
    public void MigrateData()
    {
        if (FieldData is not null) return;

        FieldData = new(fieldSize, TileDataMigration.MigrateFieldData(field, Marks, fieldSize));
        AvailableToPlay = field.Length > 0;
    }

    public SerializableRandom LoadRandomState() => randomState ?? new();
    public void SaveRandomState(SerializableRandom random) => randomState = random;
    public FieldData? GetFieldData() => FieldData;
    public void SetField(FieldData data) => FieldData = data;
    public FigureItem[] GetFigureItems() => figures;
    public void SetFigures(FigureItem[] items) => figures = items;

    public Dictionary<int, int> GetCollectedTilesDictionaryCopy() => new(TilesCollect);
    public int GetCollectedTilesAmount(int tileType) => TilesCollect.GetValueOrDefault(tileType);

    public void RecordTileCollection(int tileType, int amount) =>
        TilesCollect[tileType] = GetCollectedTilesAmount(tileType) + amount;

    public void MigrateStarCollected(int tileId)
    {
        if (Custom.value1 <= 0) return;

        RecordTileCollection(tileId, Custom.value1);
        Custom.value1 = 0;
    }

    public void MigrateDailyChallenge(int tileId)
    {
        if (TilesCollect.Count == 0) RecordTileCollection(tileId, Custom.value1);
    }
}
