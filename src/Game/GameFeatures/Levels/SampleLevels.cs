/*
 * Turns a level, passed in or read by name from JSON resources, into the intent that starts a
 * game, by initializing the rules object inside the level and building the game info and saved
 * state around it.
 */
namespace Zorvane.Scripts.Managers.Levels;

/// <summary>Test levels that ship with the game. Together they contain every type of tile.</summary>
public sealed class SampleLevels(IGameStateSaveFactory saves)
{
    public static readonly IReadOnlyList<string> Names =
        ["Heart", "Gems", "Orchard", "Post", "Toys", "Frost", "Blossoms", "Garden", "Crown"];

    /// <summary>Creates the intent for playing a sample level. An unfinished game is resumed.</summary>
    public GameIntent CreateIntent(
        string name, string screenName, GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel) =>
        CreateIntent(Load(name), screenName, mode);

    public GameIntent CreateIntent(
        Level<IGameLogicComponentsProvider> level,
        string screenName,
        GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel)
    {
        // The config must be a NewGameLogicProvider: another type fails this cast, and null fails
        // at Initialize.
        var rules = (NewGameLogicProvider)level.Config!;
        // Level 7 gives "sample_7" and the save name "game_sample_7", so levels with equal numbers
        // share a save name.
        var id = $"sample_{level.Number}";
        rules.Initialize(id, mode, level.LevelConfigId);
        // Figure sets that the level brings are kept.
        if (rules.FiguresSetsArray is null) rules.SetFigureSet(ZorvaneConfig.ClassicFigureSet);

        return new()
        {
            Info = new(rules, rules.GetModeVariant(), bestLevelDataProvider: null)
            {
                LevelInfo = new(id: 0, bankId: 0, level),
            },
            State = saves.Create($"game_{id}", new()),
            SpecialLevelConfig = rules.SpecialLevelConfig,
            ScreenName = screenName,
        };
    }

    static Level<IGameLogicComponentsProvider> Load(string name)
    {
        var json = Resources.Text($"Levels/{name}") ?? throw new FileNotFoundException($"Level \"{name}\" not found");
        return JSON.Deserialize<Level<IGameLogicComponentsProvider>>(json)!;
    }
}
