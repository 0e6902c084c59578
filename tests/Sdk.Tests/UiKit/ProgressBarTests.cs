namespace Zorvane.Game.Tests.UiKit;

public sealed class ProgressBarTests : PageTest
{
    readonly ProgressBarWithDividers bar;

    public ProgressBarTests()
    {
        Canvas.With(ProgressBarWithDividers.Build(600).Get(out bar));
        Host.Frame();
    }

    /// <summary>Where the marks lie, and whether they are lit.</summary>
    (float At, bool Lit)[] Marks() =>
    [
        .. from mark in bar.GetAllInChildren<ProgressBarDivider>()
           where mark != bar.finalDivider
           select (MathF.Round(mark.Rectangle.AnchoredPosition.X), mark.Interactable),
    ];

    [Fact]
    public void A_mark_ends_each_stage_but_the_last()
    {
        bar.Init([10, 20, 30], keepProgress: false);
        bar.SetProgress(29, animate: false, keepProgress: false);
        Assert.Equal([(100, true), (300, false)], Marks());
        bar.SetProgress(30, animate: false, keepProgress: false);
        Assert.Equal([(100, true), (300, true)], Marks());

        bar.Init(5, 100);
        Host.Frame();
        Assert.Equal([120, 240, 360, 480], Marks().Select(static m => m.At));
        bar.Init(2, 100);
        Host.Frame();
        Assert.Equal([300], Marks().Select(static m => m.At));
        bar.Init([], keepProgress: false);
        Assert.Empty(Marks());
    }

    [Theory]
    [InlineData(120, 18)]
    [InlineData(50, 8)]
    [InlineData(30, 4)]
    public void A_head_start_fills_the_bar_and_not_the_numbers(int max, int start)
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
    public void The_last_mark_waits_for_the_last_step(int progress, bool lit)
    {
        bar.Init([100, 140], keepProgress: false);
        bar.SetProgress(progress, animate: false, keepProgress: false);
        Assert.Equal(lit, bar.finalDivider!.Interactable);
    }

    [Fact]
    public void A_fill_lights_the_marks_on_its_way_and_reports_its_end_once()
    {
        var ends = 0;
        bar.OnAnimationCompleted += () => ends++;
        bar.Init(2, 100);
        bar.SetProgress(50, animate: true, keepProgress: false);
        Host.Run(0.5);
        bar.SetProgress(100, animate: true, keepProgress: false);
        Host.Run(0.99);
        Assert.True(bar.finalDivider!.Interactable);
        Assert.Equal([(300, true)], Marks());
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
    public void A_fill_that_is_cut_short_reports_its_end_all_the_same()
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
    public void The_glow_of_a_fill_outlasts_the_end_of_the_one_before()
    {
        bar.Init(2, 100);
        bar.SetProgress(50, animate: true, keepProgress: false);
        Host.Run(1.2);
        bar.SetProgress(100, animate: true, keepProgress: false);
        Host.Run(0.9);
        Assert.True(bar.progressAnimator!.Object.ActiveSelf);
        Host.Run(1.5);
        Assert.False(bar.progressAnimator.Object.ActiveSelf);
    }

    [Fact]
    public void Marks_keep_their_part_of_a_bar_that_gets_its_width_later()
    {
        bar.Object.Size(0, 44);
        Host.Frame();
        bar.Init([10, 20, 30], keepProgress: false);
        bar.Object.Size(600, 44);
        Host.Frame();
        Assert.Equal([100, 300], Marks().Select(static m => m.At));
    }

    [Fact]
    public void Only_a_step_to_the_end_is_celebrated()
    {
        Canvas.With(ProgressBarAnimation.Build().Get(out ProgressBarAnimation step));
        var celebrations = 0;
        step.goalReachedEvent.Add(() => celebrations++);
        step.Run(step.ShowAnimation(0, 0, 40, 60));
        Host.Run(0.6);
        Assert.Equal((0, "40/60"), (celebrations, step.progressText!.Text));
        step.Run(step.ShowAnimation(0, 40, 60, 60));
        Host.Run(0.4);
        Assert.Equal(0, celebrations);
        Host.Run(0.2);
        Assert.Equal((1, "60/60"), (celebrations, step.progressText.Text));
    }
}
