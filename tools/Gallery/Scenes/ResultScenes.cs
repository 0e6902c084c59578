using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Managers.Classic;
using Zorvane.Scripts.Managers.Levels;
using Zorvane.Scripts.Managers.ProgressEvents.NewConfig;
using Zorvane.Scripts.Screens;

namespace Zorvane.Gallery.Scenes;

/// <summary>What follows the last move of a game, in each of its endings.</summary>
static class ResultScenes
{
    const string Ending = "wait 2.9; picture board; wait 2.5; picture";

    [Demo("result/record", Script = "wait 2; play; wait 1; picture board; wait 3; picture")]
    static void Record() => Start(static async () =>
    {
        Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: true, ScreenNames.LobbyScreen);
        await Task.CompletedTask;
    });

    [Demo("result/level-won", Script = Ending)]
    static void Won() => Start(static () => EndLevel("Gems", GameLogic.GameMode.BonusLevel, win: true));

    [Demo("result/level-lost", Script = Ending)]
    static void Lost() => Start(static () => EndLevel("Heart", GameLogic.GameMode.BonusLevel, win: false));

    /// <summary>A lost level that goes on, as if the player had paid for it on the result screen.</summary>
    [Demo("result/play-on", Script = "wait 8; picture rocket; wait 3.6; picture aims; wait 0.8; picture lands; wait 3; picture goes-on")]
    static void PlayOn() => Start(static async () =>
    {
        var game = await EndLevel("Heart", GameLogic.GameMode.Journey, win: false);
        while (ZorvaneNavigation.Instance!.Stack is not [.., EndGameScreen]) await Time.NextFrame();
        await Time.Delay(2000);
        game.AddPlayOnUseToGameState(ScreenNames.GameEndScreen, ScreenNames.GameEndScreen, placeableBankCount: 1);
        game.CheckStep();
        await ZorvaneNavigation.Instance.Pop(animated: false);
    });

    static async Task<GameControllerVexo> EndLevel(string name, GameLogic.GameMode mode, bool win)
    {
        ZorvaneTutorialManager.SeeTutorial("tile_Gem");
        var level = Scene.Container.Resolve<SampleLevels>().CreateIntent(name, ScreenNames.LobbyScreen);
        level.ForceRestrictShowPopupGameStart = true;
        var rules = (NewGameLogicProvider)level.Info!.GameLogicComponentsProvider;
        rules.Initialize(rules.LevelID, mode, rules.LevelConfigId);
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(level);
        await Time.Delay(1500);
        var game = Scene.Find<GameControllerVexo>()!;
        game.DebugEndGame(win);
        return game;
    }

    static void Start(Func<Task> then)
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        StartScene.Load();
        Zorvane.Scripts.Helpers.TaskExtensions.RunTask(async () =>
        {
            while (ZorvaneNavigation.Instance!.Stack is not [.., ILobbyScreen]) await Time.NextFrame();
            await then();
        });
    }
}
