using System.Globalization;
using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>Fills with the score up to the one that wins the level.</summary>
public sealed partial class TargetScoreSlider : GameProgressView
{
    public float scoreIncreaseAnimTime = 0.2f;
    public Slider scoreSlider = null!;
    public TextLabel currentScoreText = null!, targetScoreText = null!;
    public Rectangle flyAnimationTarget = null!;

    int targetScore, currentScore;
    Tween? sliderTween;

    public void Initialize(int startScore, int targetScore, bool showStartAnimation)
    {
        this.targetScore = targetScore;
        scoreSlider.Max = targetScore;
        scoreSlider.Value = startScore;
        OnSliderValueChanged();
        targetScoreText.Text = targetScore.ToString(CultureInfo.InvariantCulture);
    }

    public void SetValue(int score)
    {
        currentScore = Math.Clamp(score, 0, targetScore);
        Animate();
    }

    public void Animate()
    {
        sliderTween?.Kill();
        sliderTween = Tweens.Value(this, () => scoreSlider.Value, value => scoreSlider.Value = value, currentScore, scoreIncreaseAnimTime);
    }

    /// <summary>The digits count up with the bar.</summary>
    public void OnSliderValueChanged() => currentScoreText.Text = ((int)scoreSlider.Value).ToString(CultureInfo.InvariantCulture);

    public override Vector3 Position() => flyAnimationTarget.WorldPosition;
    public override Vector2? TargetSize() => Vector2.Zero;
    public override void OnFlyFinished() { }
}
