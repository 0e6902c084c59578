/*
 * Starts classic games and warms up the parts they use. OpenGame packs its options into an intent
 * with new game info and hands it to the navigation. Preload is a coroutine that touches types,
 * templates and serialization one after another and discards the results. The two share only
 * CreateGameInfo, and OpenGame does not check whether Preload has run.
 */
using System.Collections;

namespace Zorvane.Scripts.Managers.Classic;

/// <summary>Opens classic games.</summary>
public sealed class ClassicGameUtil(IZorvaneNavigation navigation)
{
    public const string LevelId = "classic";

    public void OpenGame(
        bool newGame,
        string screenName,
        bool skipPopups = false,
        bool skipBlockOfflineCheck = false,
        bool forceRestrictShowPopupGameStart = false,
        bool highScoreWasBeatenInPreviousGame = false,
        string placement = "",
        bool gameAfterOnboardingTutorial = false)
    {
        var intent = new GameIntent
        {
            Info = CreateGameInfo(),
            NewGame = newGame,
            ScreenName = screenName,
            SkipPopups = skipPopups,
            ForceRestrictShowPopupGameStart = forceRestrictShowPopupGameStart,
            HighScoreWasBeatenInPreviousGame = highScoreWasBeatenInPreviousGame,
            FirstGameAfterOnboardingTutorialFinished = gameAfterOnboardingTutorial,
        };
        // The placement and the offline-check flag are not part of the intent; they are passed to
        // the navigation separately.
        navigation.PushNewGame(intent, placement, null, skipBlockOfflineCheck);
    }

    /// <summary>
    /// Preloads what a game needs, spread over several frames, so that the first game after a launch opens faster.
    /// </summary>
    public IEnumerator Preload()
    {
        // An iterator body runs only while it is advanced, so calling Preload without running it
        // as a coroutine warms up nothing.
        CreateGameInfo();
        yield return null;

        _ = ZorvaneConfig.FiguresShapeMap;
        yield return null;

        Type[] parts = [typeof(GameScreen), typeof(PowerUpsContainerView), typeof(PowerUpsInFront)];
        foreach (var part in parts)
        {
            ComponentTypes.WarmUp(Templates.Find(part)!);
            yield return null;
        }

        Container.WarmUp(new PowerupInstaller().Install);
        yield return null;

        var plainTile = TileTemplates.Find(new SimpleTileData().Id)!;
        ComponentTypes.WarmUp(plainTile.Object);
        yield return null;

        new BoardModel().Initialize(new(IsNewGame: true, IsTutorial: false, BoardId: null));
        yield return null;

        // The round trip with a new state runs both the writing and the reading of GameStateVexo
        // once.
        JSON.Deserialize<GameStateVexo>(JSON.Serialize(new GameStateVexo()));
    }

    /// <summary>
    /// Each call builds its own rules provider and initializes it before GameInfo receives it.
    /// </summary>
    public GameInfo CreateGameInfo()
    {
        var rules = new ClassicGameLogicComponentsProvider();
        rules.Initialize(LevelId, GameLogic.GameMode.Classic);
        return new(rules, GameLogic.ScoreMode.Basic, bestLevelDataProvider: null);
    }
}
