using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Managers.Classic;
using Zorvane.Scripts.Managers.Levels;
using Zorvane.Scripts.Managers.Minigames;
using Zorvane.Scripts.Managers.ProgressEvents.NewConfig;
using Zorvane.Scripts.Screens;

namespace Zorvane.Gallery.Scenes;

/// <summary>What follows the last move of a game, in each of its endings.</summary>
static class ResultScenes
{
    const string Ending = "wait 2.9; picture board; wait 2.5; picture";

    [Demo("result/record", Script = "wait 2; play; wait 1; picture board; wait 3; picture")]
    static void Record() =>
        WholeGame.FromLobby(static () => Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: true, ScreenNames.LobbyScreen));

    [Demo("result/level-won", Script = Ending)]
    static void Won() => WholeGame.FromLobby(static async () => await EndLevel("Gems", GameLogic.GameMode.BonusLevel, win: true));

    [Demo("result/level-lost", Script = Ending)]
    static void Lost() => WholeGame.FromLobby(static async () => await EndLevel("Heart", GameLogic.GameMode.BonusLevel, win: false));

    [Demo("result/picture", Script = Ending)]
    static void Picture() => WholeGame.FromLobby(static async () =>
    {
        Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        await End(win: true);
    });

    /// <summary>A lost level that goes on, as if the player had paid for it on the result screen.</summary>
    [Demo("result/play-on", Script = "wait 8; picture rocket; wait 3.6; picture aims; wait 0.8; picture lands; wait 3; picture goes-on")]
    static void PlayOn() => WholeGame.FromLobby(static async () =>
    {
        var game = await EndLevel("Heart", GameLogic.GameMode.Journey, win: false);
        while (ZorvaneNavigation.Instance!.Stack is not [.., EndGameScreen]) await Time.NextFrame();
        await Time.Delay(2000);
        game.AddPlayOnUseToGameState(ScreenNames.GameEndScreen, ScreenNames.GameEndScreen, placeableBankCount: 1);
        game.CheckStep();
        await ZorvaneNavigation.Instance.Pop(animated: false);
    });

    static Task<GameControllerVexo> EndLevel(string name, GameLogic.GameMode mode, bool win)
    {
        ZorvaneTutorialManager.SeeTutorial("tile_Gem");
        var level = Scene.Container.Resolve<SampleLevels>().CreateIntent(name, ScreenNames.LobbyScreen);
        level.ForceRestrictShowPopupGameStart = true;
        var rules = (NewGameLogicProvider)level.Info!.GameLogicComponentsProvider;
        rules.Initialize(rules.LevelID, mode, rules.LevelConfigId);
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(level);
        return End(win);
    }

    /// <summary>Ends the game that has just been opened.</summary>
    static async Task<GameControllerVexo> End(bool win)
    {
        await Time.Delay(1500);
        var game = Scene.Find<GameControllerVexo>()!;
        game.DebugEndGame(win);
        return game;
    }
}
