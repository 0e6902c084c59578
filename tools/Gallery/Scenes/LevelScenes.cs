/*
 * Opens sample levels by name, and the next picture of the minigames, in a freshly started game.
 * The demo methods share one script and differ in the step they hand to OpenFromLobby, which loads
 * the start scene and runs that step once a lobby screen is on top of the navigation stack. Open
 * builds the step for a named level and prepares its rules before it pushes the game.
 */
using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Managers.Levels;
using Zorvane.Scripts.Managers.Minigames;
using Zorvane.Scripts.Managers.ProgressEvents.NewConfig;
using Zorvane.Scripts.Screens;

namespace Zorvane.Gallery.Scenes;

/// <summary>Games of the levels that ship with the game, always dealt the same figures, to a player who knows their tiles.</summary>
static class LevelScenes
{
    const string Played = "wait 4; picture; play well 6; picture played";

    [Demo("level/heart", Script = Played)]
    static void Heart() => Open("Heart");

    [Demo("level/gems", Script = Played)]
    static void Gems() => Open("Gems");

    [Demo("level/orchard", Script = Played)]
    static void Orchard() => Open("Orchard");

    [Demo("level/post", Script = Played)]
    static void Post() => Open("Post");

    [Demo("level/toys", Script = Played)]
    static void Toys() => Open("Toys");

    [Demo("level/frost", Script = Played)]
    static void Frost() => Open("Frost");

    [Demo("level/blossoms", Script = Played)]
    static void Blossoms() => Open("Blossoms");

    [Demo("level/garden", Script = Played)]
    static void Garden() => Open("Garden");

    [Demo("level/picture", Script = Played)]
    static void Picture() => OpenFromLobby(static () => Scene.Container.Resolve<IMinigamesManager>().OpenNext());

    /// <summary>
    /// The seed and the tutorial marks have to be set before the push, because the pushed intent
    /// carries these rules into the game.
    /// </summary>
    static void Open(string name) => OpenFromLobby(() =>
    {
        var intent = Scene.Container.Resolve<SampleLevels>().CreateIntent(name, ScreenNames.LobbyScreen);
        var level = (NewGameLogicProvider)intent.Info!.GameLogicComponentsProvider;
        level.Seed = 1;
        foreach (var key in level.GetAvailableForTutorialMechanics()) ZorvaneTutorialManager.SeeTutorial(key);
        ZorvaneNavigation.Instance!.PushNewGameWithoutAD(intent);
    });

    static void OpenFromLobby(Action open)
    {
        // Set before the start scene loads, so that the start already finds the onboarding
        // completed. The method returns at once; the task then looks at the stack once a frame.
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        StartScene.Load();
        Zorvane.Scripts.Helpers.TaskExtensions.RunTask(async () =>
        {
            while (ZorvaneNavigation.Instance!.Stack is not [.., ILobbyScreen]) await Time.NextFrame();
            open();
        });
    }
}
