using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows the gems of the latest month in which the player collected any, with buttons to close the popup and to play a
/// classic game.
/// </summary>
public class PopupCollectionCurrentMonthScreen : PopupCollectionsScreen
{
    protected override int GetLimit() => 1;

    public static new SceneObject Build() => BuildWithGames<PopupCollectionCurrentMonthScreen>(
        "PopupCollectionCurrentMonthScreen", Title("Gems of the month").Term("Daily/Gems/Month"));

    protected static SceneObject BuildWithGames<T>(string name, SceneObject title)
        where T : PopupCollectionCurrentMonthScreen, new()
    {
        var popup = Build(name, title, out T screen);
        var homeButton = QuietButton("Home").Named("Home").Term("Result/Home")
            .OnClick(screen, static s => s.OnBackButton());
        var continueButton = screen.ContinueButton();
        var newGameButton = MainButton("New game").Named("NewGame").Term("Settings/NewGame")
            .OnClick(screen, static s => s.OpenClassicGame(newGame: true));

        screen.activeGameAvailable = new() { { Bool.False, newGameButton }, { Bool.True, continueButton } };
        return popup.With(AnswerButtons(homeButton, continueButton, newGameButton));
    }
}

/// <summary>The variant for the player's first gem.</summary>
public sealed class PopupCollectionFirstGemScreen : PopupCollectionCurrentMonthScreen
{
    public static new SceneObject Build()
    {
        var popup = BuildWithGames<PopupCollectionFirstGemScreen>(
            "PopupCollectionFirstGemScreen", Title("Your first gem!").Term("Daily/Gems/First"));
        popup.Get<PopupCollectionFirstGemScreen>()!.cell = CollectionGemCell.BuildForSingleGem();
        return popup;
    }
}
