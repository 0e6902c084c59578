namespace Zorvane.Game.Tests.UiKit;

public sealed class ProgressBarTests : PageTest
{
    readonly ProgressBarWithDividers bar;

    public ProgressBarTests()
    {
        Canvas.With(ProgressBarWithDividers.Build(600).Get(out bar));
        Host.Frame();
    }

    /// <summary>The positions of all dividers except the final one, and whether they are lit.</summary>
    (float At, bool Lit)[] Dividers() =>
    [
        .. from mark in bar.GetAllInChildren<ProgressBarDivider>()
           where mark != bar.finalDivider
           select (MathF.Round(mark.Rectangle.AnchoredPosition.X), mark.Interactable),
    ];

    [Fact]
    public void A_divider_marks_the_end_of_each_stage_but_the_last()
    {
        bar.Init([10, 20, 30], keepProgress: false);
        bar.SetProgress(29, animate: false, keepProgress: false);
        Assert.Equal([(100, true), (300, false)], Dividers());

        bar.SetProgress(30, animate: false, keepProgress: false);
        Assert.Equal([(100, true), (300, true)], Dividers());

        bar.Init(5, 100);
        Host.Frame();
        Assert.Equal([120, 240, 360, 480], Dividers().Select(static m => m.At));

        bar.Init(2, 100);
        Host.Frame();
        Assert.Equal([300], Dividers().Select(static m => m.At));

        bar.Init([], keepProgress: false);
        Assert.Empty(Dividers());
    }

    [Theory]
    [InlineData(120, 18)]
    [InlineData(50, 8)]
    [InlineData(30, 4)]
    public void A_head_start_affects_the_bar_but_not_its_text(int max, int start)
    {
        bar.useDelta = true;
        bar.Init(3, max);
        bar.SetProgress(20, animate: false, keepProgress: false);

        Assert.Equal((max + start, 20 + start), (bar.Slider.Max, bar.Slider.Value));
        Assert.Equal($"20/{max}", bar.progressText!.Text);
    }

    [Theory]
    [InlineData(239, false)]
    [InlineData(240, true)]
    public void The_final_divider_is_lit_only_at_full_progress(int progress, bool lit)
    {
        bar.Init([100, 140], keepProgress: false);
        bar.SetProgress(progress, animate: false, keepProgress: false);
        Assert.Equal(lit, bar.finalDivider!.Interactable);
    }

    [Fact]
    public void A_fill_animation_lights_the_dividers_it_passes_and_reports_its_end_once()
    {
        var ends = 0;
        bar.OnAnimationCompleted += () => ends++;
        bar.Init(2, 100);

        bar.SetProgress(50, animate: true, keepProgress: false);
        Host.Run(0.5);
        bar.SetProgress(100, animate: true, keepProgress: false);
        Host.Run(0.99);
        Assert.True(bar.finalDivider!.Interactable);
        Assert.Equal([(300, true)], Dividers());

        Host.Run(0.4);
        Assert.Equal(0, ends);
        Host.Run(0.2);
        Assert.Equal((1, "100/100"), (ends, bar.progressText!.Text));

        bar.SetProgress(0, animate: true, keepProgress: false);
        Host.Run(0.2);
        bar.StopAnimations();
        var stopped = bar.Slider.Value;
        Host.Run(2);
        Assert.Equal((1, stopped), (ends, bar.Slider.Value));
    }

    [Fact]
    public void A_fill_animation_interrupted_by_new_progress_still_reports_its_end()
    {
        var ends = 0;
        bar.OnAnimationCompleted += () => ends++;
        bar.Init(2, 100);

        bar.SetProgress(50, animate: true, keepProgress: false);
        Host.Run(0.2);

        bar.SetProgress(70, animate: false, keepProgress: false);
        Host.Run(1);
        Assert.Equal((1, 70), (ends, bar.Slider.Value));
    }

    [Fact]
    public void The_glow_stays_on_during_consecutive_fill_animations_and_then_fades()
    {
        bar.Init(2, 100);

        bar.SetProgress(50, animate: true, keepProgress: false);
        Host.Run(1.2);

        bar.SetProgress(100, animate: true, keepProgress: false);
        Host.Run(0.9);
        Assert.True(bar.progressAnimator!.Object.ActiveSelf);

        Host.Run(0.9);
        Assert.Equal("Fading", bar.progressAnimator.Current.Name);

        Host.Run(0.6);
        Assert.False(bar.progressAnimator.Object.ActiveSelf);
    }

    [Fact]
    public void Dividers_keep_their_relative_positions_when_the_bar_is_resized()
    {
        bar.Object.Size(0, 44);
        Host.Frame();
        bar.Init([10, 20, 30], keepProgress: false);

        bar.Object.Size(600, 44);
        Host.Frame();
        Assert.Equal([100, 300], Dividers().Select(static m => m.At));
    }

    [Fact]
    public void Only_reaching_the_goal_raises_its_event_and_emits_sparks()
    {
        Canvas.With(ProgressBarAnimation.Build().Get(out ProgressBarAnimation step));
        var celebrations = 0;
        step.goalReachedEvent.Add(() => celebrations++);

        step.Run(step.ShowAnimation(0, 10, 40, 60));
        Assert.Equal("10/60", step.progressText!.Text);
        Host.Run(0.6);
        Assert.Equal((0, "40/60"), (celebrations, step.progressText.Text));

        step.Run(step.ShowAnimation(0, 40, 60, 60));
        Host.Run(0.4);
        Assert.Equal(0, celebrations);
        Assert.Null(step.vfxParent!.GetInChildren<ParticleSystem>());

        Host.Run(0.2);
        Assert.Equal((1, "60/60"), (celebrations, step.progressText.Text));
        Assert.NotNull(step.vfxParent.GetInChildren<ParticleSystem>());
    }
}
