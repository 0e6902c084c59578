using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class TargetScoreSlider
{
    /// <summary>The way to the target over the score, which stands where all game screens have it.</summary>
    public static SceneObject Build(float scoreY)
    {
        var whole = Box("TargetScore").Size(700, 76).Add(out TargetScoreSlider view).With(
            Box("View").Fill().With(
                Row(
                    Progress().Size(440, 44).Get(out view.scoreSlider).OnSlide(view, static (v, _) => v.OnSliderValueChanged()),
                    Pill(Icons.Star, "0", "Target").Get(out view.targetScoreText)).Pin(Align.Center),
                Title("0", Huge).Named("Score").Pin(Align.Center, 0, scoreY)
                    .Get(out view.currentScoreText).Get(out view.flyAnimationTarget)));
        view.targetScoreText.Object.Add(out view.flyTarget);
        // Dozens of tiles may set out at once.
        (view.FlyAnimationTime, view.FlyAnimationDelay) = (0.3f, 0.012f);
        return whole.MovesAsGoal(out view.animator, out view.gameViewAnimatorHelper);
    }
}
