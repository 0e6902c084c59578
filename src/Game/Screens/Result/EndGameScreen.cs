using System.Globalization;
using Zorvane.Engine;
using Zorvane.Scripts.Game;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows how a game ended, and asks what to do next.</summary>
public sealed class EndGameScreen : BackwardScreen<GameFinalResult>
{
    public TextLabel score = null!;

    /// <summary>What the player chose; nothing else closes the screen.</summary>
    public event Action? OnNewGame, OnBack;

    public static SceneObject Build()
    {
        var root = Popup("EndGameScreen").Add(out EndGameScreen screen).With(
            Title("No more moves"),
            Title("0", Huge).Get(out screen.score),
            MainButton("Play again").Grow().OnClick(screen, static s => s.OnNewGame?.Invoke()),
            QuietButton("Home", Icons.Home).Grow().OnClick(screen, static s => s.OnBackButton()));
        screen.Transparent = true;
        return root;
    }

    public override string ScreenName() => ScreenNames.GameEndScreen;

    public override void OnScreenLoading() => score.Text = Intent!.Score.ToString("N0", CultureInfo.InvariantCulture);

    public override void OnBackButton()
    {
        if (this.IsActive()) OnBack?.Invoke();
    }
}
