/*
 * Tests a progress bar divided into stages, and a separate animation that shows progress in steps.
 * The constructor builds a bar 600 units wide and counts its completion events in `reportedEnds`.
 * Tests call `Init` to define the stages, change the value through `SetProgress` or
 * `StartFilling`, and advance time with `Host.Run`. The timings are chosen to fall just before or
 * after the end of a fill or of the delay that follows it.
 */
namespace Zorvane.Game.Tests.UiKit;

/// <summary>The bar takes a second to fill, and reports the end of an animation half a second later.</summary>
public sealed class ProgressBarTests : PageTest
{
    readonly ProgressBarWithDividers bar;
    int reportedEnds;

    public ProgressBarTests()
    {
        Canvas.With(ProgressBarWithDividers.Build(width: 600).Get(out bar));
        bar.OnAnimationCompleted += () => reportedEnds++;
        Host.Frame();
    }

    /// <summary>
    /// Jumps to the value at once, whereas `StartFilling` moves there over time.
    /// </summary>
    void SetProgress(int value) => bar.SetProgress(value, animate: false, keepProgress: false);
    void StartFilling(int value) => bar.SetProgress(value, animate: true, keepProgress: false);

    /// <summary>All dividers except the one at the end of the bar.</summary>
    IEnumerable<ProgressBarDivider> Dividers =>
        bar.GetAllInChildren<ProgressBarDivider>().Where(divider => divider != bar.finalDivider);

    /// <summary>How far each divider is from the start of the bar.</summary>
    IEnumerable<float> Positions =>
        Dividers.Select(static divider => MathF.Round(divider.Rectangle.AnchoredPosition.X));

    /// <summary>
    /// Evaluated anew whenever it is read, as are the two properties above, so a test can read it
    /// again after changing the progress.
    /// </summary>
    IEnumerable<bool> AreLit => Dividers.Select(static divider => divider.Interactable);

    [Fact]
    public void A_divider_marks_the_end_of_each_stage_but_the_last()
    {
        // The numbers are the lengths of the stages, not their ends. They add up to 60, so the
        // dividers belong at 10/60 and 30/60 of 600 units.
        bar.Init([10, 20, 30], keepProgress: false);
        Assert.Equal([100, 300], Positions);
    }

    /// <summary>
    /// Equal stages split the width evenly: five give a divider every 600 / 5 = 120 units. The
    /// counts go up, down and to none, so dividers have to be both added and removed.
    /// </summary>
    [Fact]
    public void Dividers_are_placed_anew_when_the_number_of_stages_changes()
    {
        bar.Init(stages: 3, maxValue: 100);
        bar.Init(stages: 5, maxValue: 100);
        Host.Frame();
        Assert.Equal([120, 240, 360, 480], Positions);

        bar.Init(stages: 2, maxValue: 100);
        Host.Frame();
        Assert.Equal([300], Positions);

        bar.Init([], keepProgress: false);
        Assert.Empty(Positions);
    }

    [Fact]
    public void Dividers_keep_their_relative_positions_when_the_bar_is_resized()
    {
        // The bar has no width when the stages are set, so absolute positions calculated then
        // would all be 0. The dividers must follow the later width.
        bar.Object.Size(0, 44);
        Host.Frame();
        bar.Init([10, 20, 30], keepProgress: false);

        bar.Object.Size(600, 44);
        Host.Frame();
        Assert.Equal([100, 300], Positions);
    }

    /// <summary>
    /// The second stage ends at 10 + 20 = 30. Reaching that value is enough, and 29 is not.
    /// </summary>
    [Fact]
    public void A_divider_is_lit_once_its_stage_is_complete()
    {
        bar.Init([10, 20, 30], keepProgress: false);

        SetProgress(29);
        Assert.Equal([true, false], AreLit);

        SetProgress(30);
        Assert.Equal([true, true], AreLit);
    }

    /// <summary>
    /// The stages add up to 100 + 140 = 240, so 239 is one short of the end.
    /// </summary>
    [Theory]
    [InlineData(239, false)]
    [InlineData(240, true)]
    public void The_final_divider_is_lit_only_at_full_progress(int progress, bool isLit)
    {
        bar.Init([100, 140], keepProgress: false);
        SetProgress(progress);
        Assert.Equal(isLit, bar.finalDivider!.Interactable);
    }

    /// <summary>
    /// The head start is added to both the value and the maximum. For 50 it is 7.5, rounded to 8,
    /// which gives 28 of 58 on the slider while the text stays "20/50". Halves go to the even
    /// number, so 4.5 becomes 4.
    /// </summary>
    [Theory]
    [InlineData(120, 18)]
    [InlineData(50, 8)]
    [InlineData(30, 4)]
    public void A_head_start_of_15_percent_affects_the_bar_but_not_its_text(int max, int headStart)
    {
        bar.useDelta = true;
        bar.Init(stages: 3, max);
        SetProgress(20);

        Assert.Equal(max + headStart, bar.Slider.Max);
        Assert.Equal(20 + headStart, bar.Slider.Value);
        Assert.Equal($"20/{max}", bar.progressText!.Text);
    }

    [Fact]
    public void A_fill_animation_lights_the_dividers_it_passes()
    {
        bar.Init(stages: 2, maxValue: 100);
        SetProgress(40);

        // The fill starts at 40, below the divider at 50, and is checked just before its second is
        // over.
        StartFilling(100);
        Host.Run(0.99);
        Assert.Equal([true], AreLit);
        Assert.True(bar.finalDivider!.Interactable);
    }

    [Fact]
    public void The_end_of_consecutive_fill_animations_is_reported_once()
    {
        bar.Init(stages: 2, maxValue: 100);
        StartFilling(50);
        Host.Run(0.5);

        // The second fill begins at 0.5 seconds. The first would have reported its end at 1.5,
        // which lies within the next 1.4 seconds, so a count of 0 proves that its report was
        // cancelled. The second reports 1.5 seconds after its own start.
        StartFilling(100);
        Host.Run(1.4);
        Assert.Equal(0, reportedEnds);

        Host.Run(0.2);
        Assert.Equal(1, reportedEnds);
        Assert.Equal("100/100", bar.progressText!.Text);
    }

    [Fact]
    public void A_fill_animation_interrupted_by_new_progress_still_reports_its_end()
    {
        bar.Init(stages: 2, maxValue: 100);
        StartFilling(50);
        Host.Run(0.2);

        // Setting a value directly ends the running fill, which must not overwrite the 70
        // afterwards but still has to report.
        SetProgress(70);
        Host.Run(1);
        Assert.Equal(1, reportedEnds);
        Assert.Equal(70, bar.Slider.Value);
    }

    [Fact]
    public void A_stopped_fill_animation_leaves_the_bar_where_it_is_and_reports_no_end()
    {
        bar.Init(stages: 2, maxValue: 100);
        StartFilling(100);
        Host.Run(0.2);

        bar.StopAnimations();
        var stoppedAt = bar.Slider.Value;
        // Longer than a complete fill plus the delay of its report, so a leftover of either would
        // show.
        Host.Run(2);
        Assert.Equal(stoppedAt, bar.Slider.Value);
        Assert.Equal(0, reportedEnds);
    }

    [Fact]
    public void The_glow_stays_on_during_consecutive_fill_animations_and_then_fades()
    {
        bar.Init(stages: 2, maxValue: 100);
        StartFilling(50);
        Host.Run(1.2);

        // The first fill is over after 1.2 seconds, but its end is not yet reported. Starting
        // again in that gap must keep the glow on. It fades once the second end is due, 1.5
        // seconds after this call, and is then switched off.
        StartFilling(100);
        Host.Run(0.9);
        Assert.True(bar.progressAnimator!.Object.ActiveSelf);

        Host.Run(0.9);
        Assert.Equal("Fading", bar.progressAnimator.Current.Name);

        Host.Run(0.6);
        Assert.False(bar.progressAnimator.Object.ActiveSelf);
    }

    /// <summary>A step takes half a second.</summary>
    [Fact]
    public void Only_a_step_that_reaches_the_goal_raises_an_event_and_emits_sparks()
    {
        Canvas.With(ProgressBarAnimation.Build().Get(out ProgressBarAnimation steps));
        var celebrations = 0;
        steps.goalReachedEvent.Add(() => celebrations++);

        ShowStep(from: 10, to: 40);
        // The starting text is set as soon as the step is run, before any time passes.
        Assert.Equal("10/60", steps.progressText!.Text);
        Host.Run(0.6);
        Assert.Equal("40/60", steps.progressText.Text);
        Assert.Equal(0, celebrations);

        ShowStep(from: 40, to: 60);
        // Ends 0.1 seconds before the step does, so the event and sparks must not come early.
        Host.Run(0.4);
        Assert.Equal(0, celebrations);
        Assert.Null(steps.vfxParent!.GetInChildren<ParticleSystem>());

        Host.Run(0.2);
        Assert.Equal("60/60", steps.progressText.Text);
        Assert.Equal(1, celebrations);
        Assert.NotNull(steps.vfxParent.GetInChildren<ParticleSystem>());

        void ShowStep(long from, long to) => steps.Run(steps.ShowAnimation(0, from, to, sliderEndValue: 60));
    }
}
