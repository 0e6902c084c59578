using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>Provides the rules and settings that differ between game modes.</summary>
[JsonConverter(typeof(GameLogicComponentsProviderConverter))]
public interface IGameLogicComponentsProvider
{
    void Initialize(string levelId, GameLogic.GameMode gameMode);
    List<AbstractFiguresProcessor> CreateFigureRules();
    /// <summary>Returns the rules for winning. If there are none, the game cannot be won.</summary>
    List<AbstractWinProcessor> CreateWinProcessors();
    List<AbstractMergeTilesProcessor> CreateMergeTilesProcessors();
    List<AbstractNewGameProcessor> CreateNewGameProcessor();
    IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> GetFigureSet();
    /// <summary>Returns the multiplier for the points earned by clears.</summary>
    float GetScoreMultiplier();
    void PopulateDataProvider(GameInitDataMap map);
    void SetFigureSet(IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> figureSet);
    /// <summary>Returns whether the saved game was started with the current rules of its level.</summary>
    bool CheckLevelIdentity();
    void SaveLevelIdentity();
    string GetLevelId();
    int GetRandomSeed();
    GameLogic.GameMode GameMode();
    /// <summary>Returns the tutorial keys of the game mechanics in this level.</summary>
    IReadOnlySet<string> GetAvailableForTutorialMechanics();
    PlayOnPowerUp PlayOnPowerUp();
    int GetLevelNumberOfAttempts();
}

/// <summary>
/// Deserializes level rules, which are recognised by their "board_start" property. Other JSON objects are read as null.
/// </summary>
public sealed class GameLogicComponentsProviderConverter : SubtypeConverter<IGameLogicComponentsProvider>
{
    protected override Type? Choose(JObject json) =>
        json.ContainsKey("board_start") ? typeof(NewGameLogicProvider) : null;
}
