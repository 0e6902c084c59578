using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class TargetScoreSlider
{
    public static SceneObject Build() => Box("TargetScore").Size(700, 160).Add(out TargetScoreSlider view).With(
        Title("0", Large).Pin(Align.Top).Get(out view.currentScoreText).Get(out view.flyAnimationTarget),
        Progress().Pin(Align.Bottom, -30, 18).Get(out view.scoreSlider).OnSlide(view, static (v, _) => v.OnSliderValueChanged()),
        Title("0", Medium).Pin(Align.BottomRight, 0, 12).Get(out view.targetScoreText));
}
