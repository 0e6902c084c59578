/*
 * Moves a slider towards the score with a tween, and the slider's change callback rewrites the
 * number, so bar and text advance together. Initialize has to run first, because it sets the
 * slider's maximum and the target that limits later scores. After that, SetValue stores the new
 * score and Animate runs the tween, with an animator flag switched on when it starts and off when
 * it completes.
 */
using System.Globalization;
using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>A progress bar that shows how close the score is to the target score of the level.</summary>
public sealed partial class TargetScoreSlider : GameProgressView
{
    static readonly int animating = Animator.Hash("Animating");

    public float scoreIncreaseAnimTime = 0.2f;
    public Slider scoreSlider = null!;
    public TextLabel currentScoreText = null!;
    public TextLabel targetScoreText = null!;
    public Rectangle flyAnimationTarget = null!;
    public GameViewAnimatorHelper gameViewAnimatorHelper = null!;
    public BaseFlyTarget flyTarget = null!;

    int targetScore;
    int currentScore;
    Tween? sliderTween;

    public BaseFlyTarget FlyTarget => flyTarget;

    public void Initialize(int startScore, int targetScore, bool showStartAnimation)
    {
        this.targetScore = targetScore;
        sliderTween?.Kill();
        // A killed tween may not reach its OnComplete, so the flag is cleared here.
        SetAnimating(false);

        scoreSlider.Max = targetScore;   // set before the value, which it limits
        scoreSlider.SetSilently(startScore);
        currentScoreText.Text = Format(startScore);
        targetScoreText.Text = Format(targetScore);

        gameViewAnimatorHelper.Initialize(showStartAnimation);
        flyTarget.Initialize();
    }

    public void SetValue(int newCurrentScoreValue)
    {
        // With a target of 500, a score of 620 is stored as 500, so bar and number stop there.
        currentScore = Math.Clamp(newCurrentScoreValue, 0, targetScore);
        Animate();
    }

    public void Animate()
    {
        // Stops an unfinished move so that two tweens don't both write the slider; the new one
        // continues from the bar's present value.
        sliderTween?.Kill();
        sliderTween = Tweens.Value(this, () => scoreSlider.Value, SetBar, currentScore, scoreIncreaseAnimTime)
            .OnStart(() => SetAnimating(true))
            .OnComplete(() => SetAnimating(false));
    }

    public void PlayOpenAnimation() => gameViewAnimatorHelper.PlayOpenAnimation();

    /// <summary>Updates the number as the bar moves.</summary>
    public void OnSliderValueChanged() => currentScoreText.Text = Format((int)scoreSlider.Value);

    public override Vector3 Position() => flyAnimationTarget.WorldPosition;
    public override Vector2? TargetSize() => Vector2.Zero;
    public override void OnFlyFinished() { }

    void SetBar(float value) => scoreSlider.Value = value;

    void SetAnimating(bool on)
    {
        if (animator.Alive()) animator.Set(animating, on);
    }

    static string Format(int score) => score.ToString(CultureInfo.InvariantCulture);
}
