using Newtonsoft.Json;

/// <summary>Everything needed to go on with one game; edited in place while it is played and saved after every move.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class GameStateVexo : ITilesCollectState
{
    static readonly Coord fieldSize = new(9, 9);

    [JsonProperty("board_id")] public string? BoardId;
    [JsonProperty] public List<FigureItem> doNoStripListFigureItem = [];
    /// <summary>The bank's figure of each slot; an empty shape is an empty slot.</summary>
    [JsonProperty] public FigureItem[] figures = [];
    /// <summary>The board of old saves as text.</summary>
    [JsonProperty] public string field = "";
    [JsonProperty] public FieldData? FieldData;
    /// <summary>The gems of old saves.</summary>
    [JsonProperty] public List<MarkPoint> Marks = [];
    [JsonProperty] public int Score;
    [JsonProperty] public int Moves;
    /// <summary>Banks dealt so far.</summary>
    [JsonProperty] public int BankNumber;
    [JsonProperty] public GameLogic.CustomModeData Custom;
    [JsonProperty] SerializableRandom? randomState;
    [JsonProperty] public readonly Dictionary<int, int> TilesCollect = [];
    [JsonProperty] public int Seed;
    /// <summary>A continue that was bought and not shown yet.</summary>
    [JsonProperty] public PlayOnData? PendingPlayOnData;
    [JsonProperty] public int PlayOnCountOfActivations;
    /// <summary>Banks still to be dealt so that every figure fits.</summary>
    [JsonProperty] public int placeableBankCount;
    /// <summary>Seconds played.</summary>
    [JsonProperty] public float GameLength;
    /// <summary>Whether this game deals figures that fit now and then; undecided before the first move.</summary>
    [JsonProperty] public bool? GenerateValidShapesThisSession;

    bool hasGameStarted, availableToPlay;

    public GameStateVexo() => availableToPlay = true;

    public GameStateVexo(int seed, GameLogic.ScoreMode mode = GameLogic.ScoreMode.Basic) : this()
    {
        Custom.Mode = mode;
        Seed = seed;
    }

    public event Action<bool>? OnAvailabilityChanged;

    /// <summary>Also true for old saves that have moves but no such member.</summary>
    [JsonProperty]
    public bool HasGameStarted
    {
        get => hasGameStarted || Moves > 0;
        set => hasGameStarted = value;
    }

    /// <summary>False once the game has ended.</summary>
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

    /// <summary>Whether the game can be continued.</summary>
    public bool IsActiveState() => AvailableToPlay && HasGameStarted;

    /// <summary>Turns the board of an old save into cells; without one the game cannot be played.</summary>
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
    public void RecordTileCollection(int tileType, int amount) => TilesCollect[tileType] = GetCollectedTilesAmount(tileType) + amount;
    public int GetCollectedTilesAmount(int tileType) => TilesCollect.GetValueOrDefault(tileType);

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
