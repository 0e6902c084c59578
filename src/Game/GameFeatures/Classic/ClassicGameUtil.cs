using Zorvane.Scripts.Game;
using Zorvane.Scripts.Managers.ProgressEvents;
using Zorvane.Scripts.Screens;

namespace Zorvane.Scripts.Managers.Classic;

/// <summary>Opens classic games, all with the same rules.</summary>
public sealed class ClassicGameUtil(IZorvaneNavigation navigation)
{
    const string LevelId = "classic";

    public void OpenGame(
        bool newGame, string screenName, bool skipPopups = false, bool skipBlockOfflineCheck = false,
        bool forceRestrictShowPopupGameStart = false, bool highScoreWasBeatenInPreviousGame = false, string placement = "",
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
        navigation.PushNewGame(intent, placement, null, skipBlockOfflineCheck);
    }

    public GameInfo CreateGameInfo()
    {
        var rules = new ClassicGameLogicComponentsProvider();
        rules.Initialize(LevelId, GameLogic.GameMode.Classic);
        return new(rules, GameLogic.ScoreMode.Basic, new BestLevelDataProvider());
    }
}
