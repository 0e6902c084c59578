/*
 * Plays games to their end, so that the board and the result screen after it can be pictured.
 * Every scene starts through WholeGame.FromLobby, and those with a named level share OpenLevel,
 * which prepares the level and pushes it. PlayOn goes further: it waits for the end screen and
 * then lets the lost game continue.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>What follows the last move of a game, in each of its endings.</summary>
static class ResultScenes
{
    const string Played = "wait 4; play; wait 1; picture board; wait 4; picture";

    [Demo("result/record", Script = Played)]
    static void Record() =>
        WholeGame.FromLobby(static () => Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: true, ScreenNames.LobbyScreen));

    [Demo("result/level-won", Script = "wait 4; play well; wait 1; picture board; wait 4; picture")]
    static void Won() => WholeGame.FromLobby(static () => OpenLevel("Gems", GameLogic.GameMode.BonusLevel));

    [Demo("result/level-lost", Script = Played)]
    static void Lost() => WholeGame.FromLobby(static () => OpenLevel("Heart", GameLogic.GameMode.BonusLevel));

    [Demo("result/picture", Script = "wait 4; play well 8; picture board; play well; wait 4; picture")]
    static void Picture() => WholeGame.FromLobby(static () => Scene.Container.Resolve<IMinigamesManager>().OpenNext());

    /// <summary>A lost level that goes on, as if the player had paid for it on the result screen.</summary>
    [Demo("result/play-on", Script =
        "wait 4; play well 2; play; wait 6.5; picture rocket; wait 2.6; picture aims; wait 0.6; picture lands; wait 2; picture goes-on")]
    static void PlayOn() => WholeGame.FromLobby(static async () =>
    {
        // Runs beside the script, whose waits have to leave time for the pauses here. The
        // controller is looked up while the game is being played, before the end screen comes up.
        OpenLevel("Heart", GameLogic.GameMode.Journey);
        await Time.Delay(1500);
        var game = Scene.Find<GameControllerVexo>()!;
        while (ZorvaneNavigation.Instance!.Stack is not [.., EndGameScreen]) await Time.NextFrame();
        await Time.Delay(2000);
        // The game state gets its extra use and is checked again while the end screen still covers
        // it; only then is that screen popped.
        game.AddPlayOnUseToGameState(ScreenNames.GameEndScreen, ScreenNames.GameEndScreen, placeableBankCount: 1);
        game.CheckStep();
        await ZorvaneNavigation.Instance.Pop(animated: false);
    });

    static void OpenLevel(string name, GameLogic.GameMode mode)
    {
        ZorvaneTutorialManager.SeeTutorial("tile_Gem");
        var level = Scene.Container.Resolve<SampleLevels>().CreateIntent(name, ScreenNames.LobbyScreen);
        level.ForceRestrictShowPopupGameStart = true;
        var rules = (NewGameLogicProvider)level.Info!.GameLogicComponentsProvider;
        // Passes the level's own ids back in, so that the mode is what this call decides. It has
        // to come before the push.
        rules.Initialize(rules.LevelID, mode, rules.LevelConfigId);
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(level);
    }
}
