using System.Globalization;

/// <summary>A progress bar divided into stages by marks that light up as the bar fills.</summary>
[Requires(typeof(Slider))]
public partial class ProgressBarWithDividers : Component
{
    /// <summary>The size of the head start, as a fraction of the maximum.</summary>
    const float HeadStartFraction = 0.15f;
    /// <summary>The fraction of the bar above which the mark at its end can light up.</summary>
    const float Full = 0.99f;
    /// <summary>The time between hiding the progress effect and deactivating it, in seconds.</summary>
    const float HidingSeconds = 0.6f;

    /// <summary>A mark at the end of a stage.</summary>
    /// <param name="Position">Its position, as a fraction of the bar.</param>
    /// <param name="Progress">The slider value at which it lights up.</param>
    readonly record struct Divider(Rectangle Mark, float Position, float Progress);

    /// <summary>A format string for the value and the maximum.</summary>
    public string progressFormat = "{0}/{1}";
    /// <summary>A rectangle that is as wide as the full bar, used to position the marks.</summary>
    public Rectangle? fillRect;
    /// <summary>The template's marks between the stages. The first one is copied if more are needed.</summary>
    public List<Rectangle> initDividers = [];
    /// <summary>The mark at the end of the bar.</summary>
    public Selectable? finalDivider;
    public TextLabel? progressText;
    public TextLabel? targetText;
    public float animationTime = 1;
    /// <summary>
    /// The time between the end of an animated change and <see cref="OnAnimationCompleted"/>, in seconds.
    /// </summary>
    public float particleDuration = 0.5f;
    public ParticleSystem? particlesShine;
    /// <summary>An effect that indicates progress, controlled by the triggers "Show" and "Hide".</summary>
    public Animator? progressAnimator;
    /// <summary>Whether the bar has a head start: its beginning is filled even when there is no progress.</summary>
    public bool useDelta;

    /// <summary>The visible marks: first those of the template, then their copies.</summary>
    readonly List<Divider> dividers = [];
    int shownValue;
    Slider? slider;

    /// <summary>Raised <see cref="particleDuration"/> seconds after an animated change has finished.</summary>
    public event Action? OnAnimationCompleted;

    /// <summary>The size of the head start, in units of progress; 0 without <see cref="useDelta"/>.</summary>
    public int DeltaValue { get; private set; }
    public Slider Slider => slider ??= Get<Slider>()!;
    public bool Interactable { get => Slider.Interactable; set => Slider.Interactable = value; }

    /// <summary>Divides the bar into equal stages and resets the progress.</summary>
    public void Init(int stages, int maxValue)
    {
        Prepare(maxValue);
        for (var i = 1; i < stages; i++) AddDivider((float)i / stages, Slider.Max / stages * i);
        SetProgress(0, animate: false, keepProgress: true);
    }

    /// <summary>
    /// Divides the bar into stages of the given lengths and resets the progress. The marks of these stages light up
    /// early if the bar has a head start.
    /// </summary>
    /// <param name="keepProgress">Whether to show the progress effect.</param>
    public void Init(int[] steps, bool keepProgress)
    {
        var sum = steps.Sum();
        Prepare(sum);

        var reached = 0;
        foreach (var step in steps.SkipLast(1))
        {
            reached += step;
            AddDivider(sum > 0 ? (float)reached / sum : 0, reached);
        }
        SetProgress(0, animate: false, keepProgress);
    }

    /// <summary>
    /// Sets the progress. The progress effect is shown with <paramref name="animate"/> or
    /// <paramref name="keepProgress"/>.
    /// </summary>
    public void SetProgress(int value, bool animate, bool keepProgress)
    {
        // If no new animation follows, complete the current one instead of cancelling it, so that OnAnimationCompleted
        // is still raised.
        Tweens.Kill(Slider, complete: !animate);
        if (animate || keepProgress) ShowEffect();

        if (animate)
        {
            Tweens.Value(Slider, () => Slider.Value, v => Slider.Value = v, value + DeltaValue, animationTime)
                .OnUpdate(_ => FollowSlider())
                .OnComplete(FinishAnimation);
            return;
        }

        ShowText(value);
        Slider.Value = value + DeltaValue;
        UpdateDividers();
    }

    /// <summary>Updates only the text and the bar, which is filled without the head start.</summary>
    public void UpdateProgress(int value)
    {
        ShowText(value);
        Slider.Value = value;
    }

    /// <summary>Shows or hides the bar and returns it.</summary>
    public ProgressBarWithDividers SetVisibilityState(bool visible)
    {
        Object.SetActive(visible);
        return this;
    }

    /// <summary>
    /// Stops the bar where it is. If it was still moving, <see cref="OnAnimationCompleted"/> is not raised.
    /// </summary>
    public void StopAnimations() => Tweens.Kill(Slider);

    protected override void OnRectangleChanged() => PlaceDividers();

    /// <summary>Updates the marks and the text while the slider is moving.</summary>
    void FollowSlider()
    {
        UpdateDividers();
        var value = (int)Slider.Value - DeltaValue;
        if (value != shownValue) ShowText(value);
    }

    /// <summary>Sets the maximum and removes the marks of the previous stages.</summary>
    void Prepare(int maxValue)
    {
        DeltaValue = useDelta ? (int)MathF.Round(maxValue * HeadStartFraction) : 0;
        Slider.Max = maxValue + DeltaValue;
        if (targetText.Alive()) targetText.Text = maxValue.ToString(CultureInfo.InvariantCulture);

        var copies = dividers.Skip(initDividers.Count);
        foreach (var copy in copies) copy.Mark.Object.Destroy();
        foreach (var mark in initDividers) mark.Object.SetActive(false);
        dividers.Clear();
    }

    void AddDivider(float position, float progress)
    {
        if (initDividers.Count == 0) return;

        var mark = dividers.Count < initDividers.Count ? initDividers[dividers.Count] : CopyFirstMark();
        mark.Object.SetActive(true);
        dividers.Add(new(mark, position, progress));
        PlaceDividers();
    }

    Rectangle CopyFirstMark()
    {
        var first = initDividers[0].Object;
        return first.Instantiate(first.Parent).Rectangle;
    }

    void PlaceDividers()
    {
        foreach (var (mark, position, _) in dividers) mark.AnchoredPosition = new(fillRect!.Size.X * position, 0);
    }

    void UpdateDividers()
    {
        foreach (var (mark, _, progress) in dividers) SetLit(mark.Object.Get<Selectable>(), progress <= Slider.Value);

        // The second condition is for large maximums: the last percent of the bar can then be more than one step.
        SetLit(finalDivider, Slider.Normalized > Full && Slider.Value > Slider.Max - 1);
    }

    static void SetLit(Selectable? mark, bool on)
    {
        if (!mark.Alive()) return;

        mark.Interactable = on;
        (mark as ProgressBarDivider)?.SetState(on);
    }

    void ShowText(int value)
    {
        shownValue = value;
        if (!progressText.Alive()) return;

        var maxValue = Slider.Max - DeltaValue;
        progressText.Text = string.Format(CultureInfo.InvariantCulture, progressFormat, value, maxValue);
    }

    void FinishAnimation()
    {
        if (particlesShine.Alive()) particlesShine.Play();
        if (progressAnimator.Alive()) Tweens.After(progressAnimator, particleDuration, HideEffect).Unscaled();
        Tweens.After(this, particleDuration, () => OnAnimationCompleted?.Invoke()).Unscaled();
    }

    /// <summary>Shows the progress effect, even if it is about to be hidden or already fading out.</summary>
    void ShowEffect()
    {
        if (!progressAnimator.Alive()) return;

        Tweens.Kill(progressAnimator);
        progressAnimator.Object.SetActive(true);
        progressAnimator.Trigger("Show");
    }

    void HideEffect()
    {
        progressAnimator!.ResetTrigger(Animator.Hash("Show"));   // still set if the effect was already visible
        progressAnimator.Trigger("Hide");
        Tweens.After(progressAnimator, HidingSeconds, () => progressAnimator.Object.SetActive(false)).Unscaled();
    }
}
