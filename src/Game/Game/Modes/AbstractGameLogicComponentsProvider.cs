using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>A base class for game modes. It has no rules of its own; subclasses override what they need.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AbstractGameLogicComponentsProvider : IGameLogicComponentsProvider
{
    [JsonProperty("figure_set")] public ZorvaneConfig.FiguresSetByLevel[]? FiguresSetsArray;
    /// <summary>The random seed, or 0 to use a new one for every game.</summary>
    [JsonProperty("seed")] public int Seed;
    /// <summary>The ranges from which to draw the seed. Takes precedence over <see cref="Seed"/>.</summary>
    [JsonProperty("seed_range")] public string? SeedRange;

    public string LevelID = "";
    protected GameLogic.GameMode gameMode;
    bool canPlayOn;
    PlayOnPowerUp? playOnPowerUp;

    /// <summary>The version of the level's rules.</summary>
    public int LevelConfigId { get; set; }

    public void Initialize(string levelId, GameLogic.GameMode mode)
    {
        LevelID = levelId;
        gameMode = mode;
    }

    /// <summary>Initialises the rules of a level, and allows play-ons if it belongs to a journey.</summary>
    public void Initialize(string levelId, GameLogic.GameMode mode, int levelConfigId)
    {
        LevelConfigId = levelConfigId;
        Initialize(levelId, mode);
        canPlayOn = mode == GameLogic.GameMode.Journey;
        playOnPowerUp = null;
    }

    public virtual List<AbstractFiguresProcessor> CreateFigureRules() => [];
    public virtual List<AbstractMergeTilesProcessor> CreateMergeTilesProcessors() => [];
    public virtual List<AbstractNewGameProcessor> CreateNewGameProcessor() => [];
    public virtual List<AbstractWinProcessor> CreateWinProcessors() => [];
    public virtual float GetScoreMultiplier() => 1;
    public virtual IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> GetFigureSet() => FiguresSetsArray ?? [];
    public virtual void PopulateDataProvider(GameInitDataMap map) { }
    public abstract IReadOnlySet<string> GetAvailableForTutorialMechanics();
    public abstract void GenerateDebugConfig(GameLogic.ScoreMode mode);

    public void SetFigureSet(IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> figureSet) =>
        FiguresSetsArray = [.. figureSet];

    public bool CheckLevelIdentity()
    {
        var stored = GameLevelStatsManager.Instance.GetSavedLevelConfigId(LevelID);
        var matches = stored == LevelConfigId;
        ZorvaneLogger.Log(
            $"Active level config matches stored: {matches}\nstored: \"{stored}\"\nactive: \"{LevelConfigId}\"",
            ZorvaneLogger.Context.Game);
        return matches;
    }

    public void SaveLevelIdentity() => GameLevelStatsManager.Instance.SetLevelConfigId(LevelID, LevelConfigId);

    public string GetLevelId() => LevelID;
    public GameLogic.GameMode GameMode() => gameMode;
    /// <summary>Returns the "play on" power-up, which is created on first use.</summary>
    public PlayOnPowerUp PlayOnPowerUp() => playOnPowerUp ??= new(available: canPlayOn);
    public int GetLevelNumberOfAttempts() => GameLevelStatsManager.Instance.GetLevelNumberOfAttempts(LevelID);

    /// <summary>
    /// Returns the seed for a new game. Invalid seed ranges are logged and ignored, so that the level remains playable.
    /// </summary>
    public int GetRandomSeed()
    {
        var seed = Seed;
        if (!string.IsNullOrEmpty(SeedRange))
        {
            Log.Guard(() => seed = RandomExtensions.ParseRanges(SeedRange).GetRandomValue(RandomExtensions.Random));
        }
        return seed != 0 ? seed : RandomExtensions.Random.Next(0, int.MaxValue);
    }

    /// <summary>Generates a level for the level editor and for testing.</summary>
    public static AbstractGameLogicComponentsProvider CreateDebugConfig(GameLogic.ScoreMode mode)
    {
        var provider = new NewGameLogicProvider();
        provider.GenerateDebugConfig(mode);
        return provider;
    }
}
