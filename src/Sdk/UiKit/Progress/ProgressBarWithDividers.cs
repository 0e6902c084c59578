using System.Globalization;

/// <summary>Progress in stages: a mark at the end of each lights up when the bar has passed it.</summary>
[Requires(typeof(Slider))]
public partial class ProgressBarWithDividers : Component
{
    const float HeadStart = 0.15f, Full = 0.99f, HidingSeconds = 0.6f;

    /// <summary>Takes the value and the maximum.</summary>
    public string progressFormat = "{0}/{1}";
    /// <summary>As wide as the full bar.</summary>
    public Rectangle? fillRect;
    /// <summary>The marks of the template; there are copies of the first one when more are needed.</summary>
    public List<Rectangle> initDividers = [];
    /// <summary>The mark at the end of the bar.</summary>
    public Selectable? finalDivider;
    public TextLabel? progressText, targetText;
    public float animationTime = 1;
    /// <summary>Seconds from the shine at the end of a fill until the fill counts as over.</summary>
    public float particleDuration = 0.5f;
    public ParticleSystem? particlesShine;
    /// <summary>Shows that there is progress, with the triggers "Show" and "Hide".</summary>
    public Animator? progressAnimator;
    /// <summary>Fills a part of the bar before there is any progress.</summary>
    public bool useDelta;

    readonly List<Rectangle> dividers = [];
    /// <summary>Where the marks lie, as parts of the bar, and the slider's values that light them.</summary>
    readonly List<(float Part, float Progress)> stageEnds = [];
    int deltaValue, shownValue;
    Slider? slider;

    /// <summary>An animated change has come to its end.</summary>
    public event Action? OnAnimationCompleted;

    /// <summary>The head start, in units of the progress.</summary>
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

    /// <summary>Divides the bar into stages of these lengths.</summary>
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

    /// <summary>Fills the bar up to the value; with <paramref name="keepProgress"/> the sign of progress stays on it.</summary>
    public void SetProgress(int value, bool animate, bool keepProgress)
    {
        // A fill that is cut short still reports its end, unless the next one does.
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

    /// <summary>Only writes the value and fills the bar, without its head start.</summary>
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

    /// <summary>Leaves the bar as it is; the end of its fill is not reported.</summary>
    public void StopAnimations() => Tweens.Kill(Slider);

    protected override void OnRectangleChanged() => PlaceDividers();

    void Prepare(int stages, int maxValue)
    {
        Slider.Max = maxValue;
        deltaValue = (int)MathF.Round(maxValue * HeadStart);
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
        // In a long bar even the last hundredth is more than one step.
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

    /// <summary>Also ends a hiding that has begun or is still to come.</summary>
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
