using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Managers.Levels;
using Zorvane.Scripts.Managers.ProgressEvents.NewConfig;
using Zorvane.Scripts.Screens;

namespace Zorvane.Gallery.Scenes;

/// <summary>Games of the levels that ship with the game, always dealt the same figures.</summary>
static class LevelScenes
{
    const string Opened = "wait 3; picture";

    [Demo("level/score", Script = Opened)]
    static void Score() => Open("Score");

    [Demo("level/gems", Script = Opened)]
    static void Gems() => Open("Gems");

    [Demo("level/orchard", Script = Opened)]
    static void Orchard() => Open("Orchard");

    static void Open(string name)
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        StartScene.Load();
        Zorvane.Scripts.Helpers.TaskExtensions.RunTask(async () =>
        {
            while (ZorvaneNavigation.Instance!.Stack is not [.., ILobbyScreen]) await Time.NextFrame();
            var intent = Scene.Container.Resolve<SampleLevels>().CreateIntent(name, ScreenNames.LobbyScreen);
            ((NewGameLogicProvider)intent.Info!.GameLogicComponentsProvider).Seed = 1;
            ZorvaneNavigation.Instance!.PushNewGameWithoutAD(intent);
        });
    }
}
