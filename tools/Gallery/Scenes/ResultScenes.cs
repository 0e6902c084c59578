using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Managers.Classic;
using Zorvane.Scripts.Managers.Levels;
using Zorvane.Scripts.Screens;

namespace Zorvane.Gallery.Scenes;

/// <summary>What follows the last move of a game, in each of its endings.</summary>
static class ResultScenes
{
    const string Ending = "wait 2.9; picture board; wait 2.5; picture";

    [Demo("result/record", Script = "wait 2; play; wait 1; picture board; wait 3; picture")]
    static void Record() => Open(static () => Scene.Container.Resolve<ClassicGameUtil>().OpenGame(newGame: true, ScreenNames.LobbyScreen));

    [Demo("result/level-won", Script = Ending)]
    static void Won() => End(win: true, static () => Scene.Container.Resolve<SampleLevels>().Open("Gems", ScreenNames.LobbyScreen));

    [Demo("result/level-lost", Script = Ending)]
    static void Lost() => End(win: false, static () => Scene.Container.Resolve<SampleLevels>().Open("Score", ScreenNames.LobbyScreen));

    static void End(bool win, Action open) => Open(open, async () =>
    {
        while (Scene.Find<GameControllerVexo>() is not { Initialized: true }) await Time.NextFrame();
        await Time.Delay(1000);
        Scene.Find<GameControllerVexo>()!.DebugEndGame(win);
    });

    static void Open(Action open, Func<Task>? then = null)
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        StartScene.Load();
        Zorvane.Scripts.Helpers.TaskExtensions.RunTask(async () =>
        {
            while (ZorvaneNavigation.Instance!.Stack is not [.., ILobbyScreen]) await Time.NextFrame();
            ZorvaneTutorialManager.SeeTutorial("tile_Gem");
            open();
            if (then is not null) await then();
        });
    }
}
