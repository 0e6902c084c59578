using Corvantis.UI;
using Zorvane.Engine;
using Zorvane.Scripts.Game;
using Zorvane.Scripts.Managers;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The player's switches; over a game also the way to a new one.</summary>
public sealed class SettingsScreen : BackwardScreen<EmptyIntent>
{
    public static SceneObject Build()
    {
        var root = Popup("SettingsScreen").Add(out SettingsScreen screen).With(
            Title("Settings"),
            QuietButton("New game", Icons.Restart).Get(out screen.newGameButton).OnClick(screen, static s => s.OnClickNewGame()),
            QuietButton("How to play", Icons.Help).Term("Settings/Tutorial").OnClick(screen, static s => s.OnClickPlayTutorial()),
            CloseButton().OnClick(screen, static s => s.OnBackButton()));
        screen.Transparent = true;
        return root;
    }

    public SceneObject newGameButton = null!;

    static GameScreen? Game => Navigation.Stack.OfType<GameScreen>().FirstOrDefault();

    public override string ScreenName() => ScreenNames.SettingsScreen;

    public override void OnScreenLoading() => newGameButton.SetActive(Game is { Intent.Tutorial: false });

    void OnClickPlayTutorial()
    {
        if (this.IsActive()) Navigation.Push<TutorialLibraryScreen, TutorialIntent>(ZorvaneTutorialManager.GetIntentForLibrary(ScreenName()), animated: true);
    }

    void OnClickNewGame() => Game?.OpenRetryPopup(ScreenName());
}
