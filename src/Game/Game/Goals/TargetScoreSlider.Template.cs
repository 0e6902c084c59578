using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class TargetScoreSlider
{
    const float Width = 660;
    const float MinWidth = 360;
    /// <summary>
    /// The total width of the progress bar and the tiles to collect. Fits between the corner buttons in short windows.
    /// </summary>
    const float TotalWidth = 760;
    const float Spacing = 48;

    /// <summary>
    /// Builds the progress bar for the target score. If there are also tiles to collect, they are placed on its left,
    /// because coins that fly to the wallet could cover them on the right.
    /// </summary>
    /// <param name="scoreY">The vertical offset of the score from the middle of the bar.</param>
    public static SceneObject Build(float scoreY, bool isOnCard = false)
    {
        const float WidthForTiles = TotalWidth - MinWidth - Spacing;
        var tilesToCollect = TilesCollectCounterPanel.Build(WidthForTiles, y: scoreY / 2, isOnCard);
        var progressBar = BuildProgressBar(scoreY);
        return Row(tilesToCollect, progressBar).Named("Goals").AsRow(Spacing).Width(TotalWidth);
    }

    static SceneObject BuildProgressBar(float scoreY)
    {
        var root = Box("TargetScore").Size(Width, 76).Add(out TargetScoreSlider view);
        root.Get<LayoutElement>()!.MinWidth = MinWidth;
        view.FlyAnimationTime = 0.3f;
        view.FlyAnimationDelay = 0.012f;   // short, because dozens of tiles may fly at once

        var bar = Progress().FillRest().Get(out view.scoreSlider);
        bar.OnSlide(view, static (v, _) => v.OnSliderValueChanged());
        var target = Pill(Icons.Star, "0", "Target").Get(out view.targetScoreText);
        view.targetScoreText.Object.Add(out view.flyTarget);
        var score = Title("0", Huge).Named("Score").Pin(Align.Center, 0, scoreY);
        score.Get(out view.currentScoreText).Get(out view.flyAnimationTarget);

        root.With(Box("View").Fill().With(Row(bar, target).Fill(), score));
        return root.AddGoalAnimations(out view.animator, out view.gameViewAnimatorHelper);
    }
}
