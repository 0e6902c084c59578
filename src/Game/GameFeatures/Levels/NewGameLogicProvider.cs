using System.Globalization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents.NewConfig;

/// <summary>The rules of a level, which can be stored as JSON.</summary>
[JsonObject(MemberSerialization.OptIn)]
public partial class NewGameLogicProvider : AbstractGameLogicComponentsProvider
{
    public enum TileGenerationType { Default, ExcludeReachedGoal }

    const string ExcludeReachedGoal = "exclude_reached_goal";

    [JsonProperty("board_start")] public BoardStart BoardStart = new();
    [JsonProperty("win_conditions")] public WinConditions WinConditions = new();
    [JsonProperty("tile_probabilities")] public TileProbability[] TileProbabilities = [];
    /// <summary>The average number of special tiles to add to a bank on the first attempt.</summary>
    [JsonProperty("special_tiles_chance")] public float SpecialTilesChance;
    /// <summary>
    /// Makes each new attempt easier: the number of special tiles and the points for clears are multiplied by one plus
    /// this value.
    /// </summary>
    [JsonProperty("special_multiplier")] public float SpecialMultiplier;
    [JsonProperty("tiles_generation_type")] public string? RawTilesGenerationType;
    [JsonProperty("dynamic_level_config")] public DynamicLevelConfig? DynamicLevelConfig;
    [JsonProperty("special_level_config")] public SpecialLevelConfig SpecialLevelConfig;
    /// <summary>
    /// The number of random values to skip before the board is set up. Changes what the level's seed produces.
    /// </summary>
    [JsonProperty("random_init_steps")] public int RandomInitSteps;
    [JsonProperty("board_config")] public string BoardConfig = "board_id_0";

    public TileGenerationType TilesGenerationType => RawTilesGenerationType == ExcludeReachedGoal
        ? TileGenerationType.ExcludeReachedGoal
        : TileGenerationType.Default;

    /// <summary>
    /// The IDs of the figure sets that <see cref="DynamicLevelConfig"/> steps through, from hardest to easiest.
    /// </summary>
    public IReadOnlyList<string>? EventDynamicLevelConfig { get; set; }

    public GameLogic.ScoreMode GetModeVariant() =>
        WinConditions.ScoreToWin > 0 ? GameLogic.ScoreMode.TargetScore : GameLogic.ScoreMode.TilesCollect;

    public override List<AbstractWinProcessor> CreateWinProcessors()
    {
        List<AbstractWinProcessor> rules = [];
        if (WinConditions.ScoreToWin > 0) rules.Add(new TargetScoreWinProcessor(WinConditions.ScoreToWin));
        if (WinConditions.Collect is { } goals) rules.Add(new TilesCollectWinProcessor(goals));
        return rules;
    }

    public override List<AbstractMergeTilesProcessor> CreateMergeTilesProcessors() =>
        [new TilesCollectMergeTilesProcessor()];

    public override List<AbstractNewGameProcessor> CreateNewGameProcessor() =>
        [new NewConfigNewGameProcessor(BoardStart, RandomInitSteps)];

    public override List<AbstractFiguresProcessor> CreateFigureRules()
    {
        var average = GetScoreMultiplier() * SpecialTilesChance;
        var attempts = GetLevelNumberOfAttempts();
        Log($"[TilesChance] SpecialTilesChance * ((1+ SpecialMultiplier) ^ Attempts) = Result");
        Log($"[TilesChance] {SpecialTilesChance} * ((1+ {SpecialMultiplier}) ^ {attempts}) = {average}");
        if (TileProbabilities.Length == 0) return [];

        var counts = GetTileCountWeights(average);
        var onlyUncollected = TilesGenerationType == TileGenerationType.ExcludeReachedGoal;
        return [new TilesCollectFigureProcessor(counts, TileProbabilities, onlyUncollected, WinConditions)];
    }

    public override float GetScoreMultiplier() => MathF.Pow(1 + SpecialMultiplier, GetLevelNumberOfAttempts());

    /// <summary>
    /// Returns the figure set for the number of attempts or, if there is none, the level's own. Defaults to the classic
    /// figure set.
    /// </summary>
    public override IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> GetFigureSet()
    {
        if (GetDynamicFigureSet() is { } dynamicSet) return dynamicSet;
        return FiguresSetsArray is { Length: > 0 } ownSet ? ownSet : ZorvaneConfig.ClassicFigureSet;
    }

    public IReadOnlyList<ZorvaneConfig.FiguresSetByLevel>? GetDynamicFigureSet()
    {
        if (EventDynamicLevelConfig is null || DynamicLevelConfig is not { } config)
        {
            Log($"[FigureSet] Can't apply dynamic figure set, configs are missed");
            return null;
        }

        const string intro = "Dynamic figure set config values";
        var id = config.Id;
        var step = config.LoseStep;
        var threshold = config.LoseThreshold;
        var start = config.StartIndex;
        Log($"[FigureSet] {intro}, id: {id}, step: {step}, lose threshold: {threshold}, start index: {start}");

        var index = GetDynamicFigureSetIndex(GetLevelNumberOfAttempts(), config, EventDynamicLevelConfig);
        var setId = EventDynamicLevelConfig.ElementAtOrDefault(index);
        Log($"[FigureSet] Applying dynamic figure set, figure set id: {setId}, dynamic index: {index}");
        return setId is null ? null : ZorvaneConfig.GetFigureSetById(setId);
    }

    public int GetDynamicFigureSetIndex(int attempts, DynamicLevelConfig config, IReadOnlyList<string> eventList)
    {
        const string formula =
            "(numberOfAttempts - DynamicLevelConfig.LoseThreshold + 1) * DynamicLevelConfig.LoseStep";
        var threshold = config.LoseThreshold;
        var step = config.LoseStep;
        var start = config.StartIndex;
        var value = step * (attempts - threshold + 1) + start;
        Log($"[FigureSet] currentDynamicValue: {formula} => ({attempts} - {threshold} + 1) * {step} = {value}");

        var index = Truncate(value);
        return index < start ? start : Math.Min(index, eventList.Count - 1);
    }

    public override void PopulateDataProvider(GameInitDataMap map)
    {
        map.TargetScoreData = new(WinConditions.ScoreToWin);
        map.gemCounterData = WinConditions.Collect;
    }

    public override IReadOnlySet<string> GetAvailableForTutorialMechanics()
    {
        var goalTiles = WinConditions.Collect?.Keys ?? Enumerable.Empty<int>();
        var figureTiles = TileProbabilities.Select(static tile => tile.Id);
        var boardTiles = BoardStart.Layout.TilesInSockets.SelectMany(static cell => cell.Keys);
        return goalTiles.Concat(figureTiles).Concat(boardTiles)
            .Select(ZorvaneTutorialManager.GetTutorialKeyForTile)
            .ToHashSet();
    }

    /// <summary>Returns the level's styles, limited to the places where its journey allows them.</summary>
    public SpecialLevelConfig GetSpecialLevelConfigByAvailability(
        ProgressionEventConfig.SpecialLevelAvailabilityConfig availability)
    {
        return new()
        {
            Map = availability.Map ? SpecialLevelConfig.Map : default,
            GamePopups = availability.GamePopups ? SpecialLevelConfig.GamePopups : default,
            GameScreen = availability.GameScreen ? SpecialLevelConfig.GameScreen : default,
        };
    }

    /// <summary>
    /// Returns the average if it is an integer, otherwise the integers directly below and above it. They are weighted
    /// so that random picks yield the average to within 0.001.
    /// </summary>
    static Dictionary<int, float> GetTileCountWeights(float average)
    {
        var low = Truncate(MathF.Floor(average));
        var high = Truncate(MathF.Ceiling(average));
        if (low == high) return new() { [high] = 1 };

        var share = (int)((average - low) * 1000);
        return new() { [low] = 1000 - share, [high] = share };
    }

    /// <summary>
    /// Truncates to an integer. After very many attempts the value may be infinite, in which case int.MinValue is
    /// returned.
    /// </summary>
    static int Truncate(float value) => float.IsFinite(value) ? (int)value : int.MinValue;

    static void Log(FormattableString text) =>
        ZorvaneLogger.Log(text.ToString(CultureInfo.InvariantCulture), ZorvaneLogger.Context.MercyMechanic);
}
