using System.Collections;

namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Greys out the tiles of a lost game in a diagonal wave, from the upper-left to the lower-right corner.
/// </summary>
public sealed class EndGameAnimationShort : Component
{
    public const string Speed = "animSpeed";
    /// <summary>The time reserved for showing the grey board before the screen closes, in seconds.</summary>
    const float GreySeconds = 0.25f;

    public EndGameAnimationScreen endGameAnimationScreen = null!;
    public Material desaturateMat = null!;

    GameControllerWrapper game = null!;
    EndGameLoseAnimationConfig config = null!;
    ICaptureRegionToSprite capture = null!;
    IScreenshotHolder screenshots = null!;

    [Inject]
    void Construct(
        GameControllerWrapper game,
        EndGameLoseAnimationConfig config,
        ICaptureRegionToSprite capture,
        IScreenshotHolder screenshots)
    {
        this.game = game;
        this.config = config;
        this.capture = capture;
        this.screenshots = screenshots;
        endGameAnimationScreen.CloseTimeout = config.CloseTimeout;
    }

    protected override void OnFirstFrame()
    {
        if (game.Instance is not { } lost) return;

        Get<Animator>()?.Set(Speed, 1 / endGameAnimationScreen.CloseTimeout);
        Run(PlayLoseAnimation(lost));
    }

    /// <summary>
    /// Stores a screenshot of the board in the <see cref="IScreenshotHolder"/>, then shakes the remaining figures and
    /// greys out the board.
    /// </summary>
    IEnumerator PlayLoseAnimation(GameControllerVexo lost)
    {
        var boardArea = lost.FieldController.gridContainer.WorldArea();
        yield return capture.CaptureGameScreen(Camera.Main, boardArea);
        screenshots.Screenshot = capture.SpriteOutput;

        foreach (var figure in lost.figureControllers) figure.Shake();
        Sounds.Lose.Play();

        var availableSeconds = endGameAnimationScreen.CloseTimeout - GreySeconds;
        yield return GreyTiles(lost.FieldController, availableSeconds * config.AnimationTime);
    }

    IEnumerator GreyTiles(FieldController field, float seconds)
    {
        var width = field.Size.X;
        var height = field.Size.Y;
        var start = Time.NowExact;
        for (var diagonal = 0; diagonal < width + height - 1; diagonal++)
        {
            var firstX = Math.Max(0, diagonal - height + 1);
            var lastX = Math.Min(diagonal, width - 1);
            for (var x = firstX; x <= lastX; x++)
            {
                var y = x + height - 1 - diagonal;
                field.GetSocket(new(x, y))?.SetEndGameVisualState(desaturateMat);
            }

            var nextDiagonalAfter = seconds * (diagonal + 1) / (width + height);
            while (!Time.HasPassed(start, nextDiagonalAfter)) yield return null;
        }
    }
}
