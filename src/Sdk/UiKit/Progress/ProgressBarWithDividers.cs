using System.Globalization;

/// <summary>A progress bar with stages. The mark at the end of each stage lights up when the bar has reached it.</summary>
[Requires(typeof(Slider))]
public partial class ProgressBarWithDividers : Component
{
    const float MinFillFraction = 0.15f, Full = 0.99f, HidingSeconds = 0.6f;

    /// <summary>A format string for the value and the maximum.</summary>
    public string progressFormat = "{0}/{1}";
    /// <summary>An object that is as wide as the full bar.</summary>
    public Rectangle? fillRect;
    /// <summary>The marks in the template. The first one is copied if more are needed.</summary>
    public List<Rectangle> initDividers = [];
    /// <summary>The mark at the end of the bar.</summary>
    public Selectable? finalDivider;
    public TextLabel? progressText, targetText;
    public float animationTime = 1;
    /// <summary>Seconds between the particle effect at the end of an animation and <see cref="OnAnimationCompleted"/>.</summary>
    public float particleDuration = 0.5f;
    public ParticleSystem? particlesShine;
    /// <summary>An effect that indicates progress, controlled by the triggers "Show" and "Hide".</summary>
    public Animator? progressAnimator;
    /// <summary>Whether part of the bar is filled even if there is no progress yet.</summary>
    public bool useDelta;

    readonly List<Rectangle> dividers = [];
    /// <summary>For each mark, its position as a fraction of the bar and the slider value from which it is lit.</summary>
    readonly List<(float Part, float Progress)> stageEnds = [];
    int deltaValue, shownValue;
    Slider? slider;

    /// <summary>Raised when an animated change has finished.</summary>
    public event Action? OnAnimationCompleted;

    /// <summary>The part of the bar that is always filled, in units of the progress.</summary>
    public int DeltaValue => useDelta ? deltaValue : 0;
    public Slider Slider => slider ??= Get<Slider>()!;
    public bool Interactable { get => Slider.Interactable; set => Slider.Interactable = value; }

    /// <summary>Divides the bar into equal stages.</summary>
    public void Init(int stages, int maxValue)
    {
        Prepare(stages, maxValue);
        if (stages > 0)
            for (var i = 1; i <= dividers.Count; i++) stageEnds.Add(((float)i / stages, Slider.Max / stages * i));
        PlaceDividers();
        SetProgress(0, animate: false, keepProgress: true);
    }

    /// <summary>Divides the bar into stages of the given lengths.</summary>
    public void Init(int[] steps, bool keepProgress)
    {
        var sum = steps.Sum();
        Prepare(steps.Length, sum);
        var reached = 0;
        for (var i = 0; i < Math.Min(steps.Length, dividers.Count) && sum > 0; i++)
        {
            reached += steps[i];
            stageEnds.Add(((float)reached / sum, reached));
        }
        PlaceDividers();
        SetProgress(0, animate: false, keepProgress);
    }

    /// <summary>Fills the bar up to the value. With <paramref name="keepProgress"/>, the progress effect stays visible.</summary>
    public void SetProgress(int value, bool animate, bool keepProgress)
    {
        // Completes an interrupted animation, so that its end is reported, unless a new animation follows that will report it.
        Tweens.Kill(Slider, complete: !animate);
        if (animate || keepProgress) ShowEffect();
        if (!animate)
        {
            ShowText(value);
            Slider.Value = value + DeltaValue;
            UpdateDividers();
            return;
        }
        Tweens.Value(Slider, () => Slider.Value, v => Slider.Value = v, value + DeltaValue, animationTime).OnUpdate(_ =>
        {
            UpdateDividers();
            var shown = (int)Slider.Value - DeltaValue;
            if (shown != shownValue) ShowText(shown);
        }).OnComplete(Shine);
    }

    /// <summary>Only updates the text and fills the bar, without the part that is always filled.</summary>
    public void UpdateProgress(int value)
    {
        ShowText(value);
        Slider.Value = value;
    }

    public ProgressBarWithDividers SetVisibilityState(bool visible)
    {
        Object.SetActive(visible);
        return this;
    }

    /// <summary>Stops at the current position. The end of the animation is not reported.</summary>
    public void StopAnimations() => Tweens.Kill(Slider);

    protected override void OnRectangleChanged() => PlaceDividers();

    void Prepare(int stages, int maxValue)
    {
        Slider.Max = maxValue;
        deltaValue = (int)MathF.Round(maxValue * MinFillFraction);
        Slider.Max += DeltaValue;
        if (targetText.Alive()) targetText.Text = maxValue.ToString(CultureInfo.InvariantCulture);
        GenerateDividers(stages);
    }

    void GenerateDividers(int stages)
    {
        for (var i = initDividers.Count; i < dividers.Count; i++) dividers[i].Object.Destroy();
        dividers.Clear();
        stageEnds.Clear();
        dividers.AddRange(initDividers);
        while (dividers.Count > 0 && dividers.Count < stages - 1)
            dividers.Add(dividers[0].Object.Instantiate(dividers[0].Object.Parent).Rectangle);
        for (var i = 0; i < dividers.Count; i++) dividers[i].Object.SetActive(i < stages - 1);
    }

    void PlaceDividers()
    {
        for (var i = 0; i < stageEnds.Count; i++) dividers[i].AnchoredPosition = new(fillRect!.Size.X * stageEnds[i].Part, 0);
    }

    void UpdateDividers()
    {
        for (var i = 0; i < stageEnds.Count; i++) Light(dividers[i].Object.Get<Selectable>(), stageEnds[i].Progress <= Slider.Value);
        // In a long bar, even the last percent can be more than one step.
        Light(finalDivider, Slider.Normalized > Full && Slider.Value > Slider.Max - 1);
    }

    static void Light(Selectable? mark, bool on)
    {
        if (!mark.Alive()) return;
        mark.Interactable = on;
        (mark as ProgressBarDivider)?.SetState(on);
    }

    void ShowText(int value)
    {
        shownValue = value;
        if (progressText.Alive())
            progressText.Text = string.Format(CultureInfo.InvariantCulture, progressFormat, value, Slider.Max - DeltaValue);
    }

    void Shine()
    {
        if (particlesShine.Alive()) particlesShine.Play();
        if (progressAnimator.Alive()) Tweens.After(progressAnimator, particleDuration, HideEffect).Unscaled();
        Tweens.After(this, particleDuration, () => OnAnimationCompleted?.Invoke()).Unscaled();
    }

    /// <summary>Also cancels hiding the effect, if that has already been scheduled or started.</summary>
    void ShowEffect()
    {
        if (!progressAnimator.Alive()) return;
        Tweens.Kill(progressAnimator);
        progressAnimator.Object.SetActive(true);
        progressAnimator.Trigger("Show");
    }

    void HideEffect()
    {
        progressAnimator!.Trigger("Hide");
        Tweens.After(progressAnimator, HidingSeconds, () => progressAnimator.Object.SetActive(false)).Unscaled();
    }
}
