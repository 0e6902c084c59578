/*
 * Answers the game logic's questions for a minigame with injected rule lists and fixed values,
 * such as a score multiplier of 1 and no figure set. The level id is the only field that changes,
 * and MinigameProvider sets it through Initialize before it hands these rules to the new game.
 */
namespace Zorvane.Scripts.Managers.Minigames;

/// <summary>The rules of a minigame, which are injected from its container and never change.</summary>
public sealed class MinigameStaticLogic(
    IReadOnlyList<AbstractNewGameProcessor> newGameRules,
    IReadOnlyList<AbstractWinProcessor> winRules,
    IReadOnlyList<AbstractFiguresProcessor> figureRules,
    IReadOnlyList<AbstractMergeTilesProcessor> mergeRules)
    : IGameLogicComponentsProvider
{
    readonly PlayOnPowerUp playOn = new(available: false);
    /// <summary>
    /// Stays empty until Initialize runs, so GetLevelId has no useful value before that.
    /// </summary>
    string levelId = "";

    public void Initialize(string levelId, GameLogic.GameMode gameMode) => this.levelId = levelId;

    /// <summary>
    /// The four Create methods copy the list, not the processors, so callers can reorder their list
    /// but share the rule objects.
    /// </summary>
    public List<AbstractFiguresProcessor> CreateFigureRules() => [.. figureRules];
    public List<AbstractWinProcessor> CreateWinProcessors() => [.. winRules];
    public List<AbstractMergeTilesProcessor> CreateMergeTilesProcessors() => [.. mergeRules];
    public List<AbstractNewGameProcessor> CreateNewGameProcessor() => [.. newGameRules];
    public IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> GetFigureSet() => [];
    public float GetScoreMultiplier() => 1;
    public void PopulateDataProvider(GameInitDataMap map) { }
    public void SetFigureSet(IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> figureSet) { }
    public bool CheckLevelIdentity() => true;
    public void SaveLevelIdentity() { }
    public string GetLevelId() => levelId;
    /// <summary>
    /// Draws a new seed on each call, so a caller must keep the result to repeat a game.
    /// </summary>
    public int GetRandomSeed() => GlobalRandom.Range(int.MinValue, int.MaxValue);
    public GameLogic.GameMode GameMode() => GameLogic.GameMode.Minigame;
    public IReadOnlySet<string> GetAvailableForTutorialMechanics() => new HashSet<string>();
    public PlayOnPowerUp PlayOnPowerUp() => playOn;
    public int GetLevelNumberOfAttempts() => 0;
}
