using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Scripts.Game;

/// <summary>Supplies everything in which one mode of the game differs from another.</summary>
[JsonConverter(typeof(GameLogicComponentsProviderConverter))]
public interface IGameLogicComponentsProvider
{
    void Initialize(string levelId, GameLogic.GameMode gameMode);
    List<AbstractFiguresProcessor> CreateFigureRules();
    /// <summary>Without any the game cannot be won.</summary>
    List<AbstractWinProcessor> CreateWinProcessors();
    List<AbstractMergeTilesProcessor> CreateMergeTilesProcessors();
    List<AbstractNewGameProcessor> CreateNewGameProcessor();
    IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> GetFigureSet();
    /// <summary>Multiplies the points of clears.</summary>
    float GetScoreMultiplier();
    void PopulateDataProvider(GameInitDataMap map);
    void SetFigureSet(IReadOnlyList<ZorvaneConfig.FiguresSetByLevel> figureSet);
    /// <summary>Whether a saved game was started with the rules that hold now.</summary>
    bool CheckLevelIdentity();
    void SaveLevelIdentity();
    string GetLevelId();
    int GetRandomSeed();
    GameLogic.GameMode GameMode();
    /// <summary>The cards that this level may show to a player who has not seen them.</summary>
    IReadOnlySet<string> GetAvailableForTutorialMechanics();
    PlayOnPowerUp PlayOnPowerUp();
    int GetLevelNumberOfAttempts();
}

/// <summary>A level file is an object with "board_start"; nothing else is a rules provider.</summary>
public sealed class GameLogicComponentsProviderConverter : SubtypeConverter<IGameLogicComponentsProvider>
{
    protected override Type? Choose(JObject json) => json.ContainsKey("board_start") ? typeof(NewGameLogicProvider) : null;
}
