using System.Collections;
using System.Globalization;

/// <summary>A progress bar that can animate a step, with an effect at the end if the bar is full.</summary>
public partial class ProgressBarAnimation : Component
{
    public Slider? progressSlider;
    public TextLabel? progressText;
    /// <summary>Text appended to the progress numbers.</summary>
    public string postfixProgressText = "";
    /// <summary>Twice the duration of a step's animation, in seconds.</summary>
    public float progressIncreaseTime = 1;
    /// <summary>Makes the bar bounce when an animated step has filled it.</summary>
    public ClipPlayer? goalReachedAnimation;
    public readonly WiredEvent goalReachedEvent = new();
    /// <summary>The effect shown when an animated step has filled the bar.</summary>
    public SceneObject? vfxTemplate;
    /// <summary>The parent object of the effect.</summary>
    public SceneObject? vfxParent;
    /// <summary>How long the effect is shown, in seconds.</summary>
    public float vfxDestroyTimer;

    protected override void OnCreated() => progressSlider!.Changed.Add(_ => ShowText());

    public void SetValue(long sliderStartValue, long currentValue, long sliderEndValue)
    {
        progressSlider!.Min = sliderStartValue;
        progressSlider.Max = sliderEndValue;
        progressSlider.Value = currentValue;
        ShowText();
    }

    /// <summary>Returns a routine that animates the bar from one value to another. The caller has to run it.</summary>
    public IEnumerator ShowAnimation(
        long sliderStartValue, long animationStartValue, long animationTargetValue, long sliderEndValue)
    {
        var bar = progressSlider!;
        Tweens.Kill(bar);
        SetValue(sliderStartValue, animationStartValue, sliderEndValue);

        var seconds = progressIncreaseTime * 0.5f;
        Tweens.Value(bar, () => bar.Value, v => bar.Value = v, animationTargetValue, seconds);
        yield return Wait.Seconds(seconds);

        SetValue(sliderStartValue, animationTargetValue, sliderEndValue);
        if (sliderEndValue == animationTargetValue) TriggerGoalReachedAnimation();
    }

    public void TriggerGoalReachedAnimation()
    {
        if (goalReachedAnimation.Alive()) goalReachedAnimation.Play(goalReached);
        goalReachedEvent.Invoke();

        if (!vfxTemplate.Alive() || !vfxParent.Alive()) return;
        var effect = vfxTemplate.Instantiate(vfxParent);
        effect.SetActive(true);
        effect.Destroy(vfxDestroyTimer);
    }

    void ShowText()
    {
        if (!progressText.Alive()) return;

        var value = (long)progressSlider!.Value;
        var end = (long)progressSlider.Max;
        progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{value}/{end}{postfixProgressText}");
    }
}
