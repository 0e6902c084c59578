/*
 * Assembles a staged bar and hands its parts to ProgressBarWithDividers, which places and lights
 * them at run time. The two stage marks are a starting stock: Init shows those it needs and copies
 * the first for more. ShowEffect and HideEffect drive the glow through its triggers.
 */
using static Zorvane.Scripts.Look;

public partial class ProgressBarWithDividers
{
    /// <summary>
    /// The 0.4-second fade has to end within HidingSeconds (0.6), when HideEffect deactivates the
    /// glow.
    /// </summary>
    static readonly AnimatorGraph glowing = new AnimatorGraph("Off")
        .Trigger("Show")
        .Trigger("Hide")
        .State("Off", new Clip("Off", 0).Alpha("", new ClipKey(0, 0)))
        .State("On", new Clip("On", 0.25f).Alpha("", new ClipKey(0.25f, 1)))
        .State("Fading", new Clip("Fading", 0.4f).Alpha("", new ClipKey(0.4f, 0)))
        .Go("Off", "On", When.Trigger("Show"))
        .Go("Fading", "On", When.Trigger("Show"))
        .Go("On", "Fading", When.Trigger("Hide"));

    /// <summary>Builds a bar with marks between its stages, a flower at the end and the numbers below.</summary>
    public static SceneObject Build(float width = 600, string name = "Progress")
    {
        var bar = Progress("", name).Size(width, 44).Get(out Slider slider)
            .Add(out ProgressBarWithDividers progress)
            .Get(out progress.progressText)
            .Get(out progress.fillRect);
        progress.progressText.Object.Pin(Align.Bottom, 0, -54);

        var firstMark = BuildStageMark();
        var secondMark = BuildStageMark();
        progress.initDividers = [firstMark.Rectangle, secondMark.Rectangle];
        var flower = ProgressBarDivider.Build(Icons.Flower, size: 84).Pin(Align.Right, -42)
            .Get(out progress.finalDivider);

        var glow = Glow(150).Pin(Align.Right, -75).Add(out progress.progressAnimator).Hidden();
        progress.progressAnimator.Graph = glowing;
        var sparks = Sparks().Pin(Align.Right).Get(out progress.particlesShine);
        // As children of the fill, both effects follow its right end as the bar grows.
        slider.Fill!.Object.With(glow, sparks);

        return bar.With(firstMark, secondMark, flower);
    }

    static SceneObject BuildStageMark()
    {
        var mark = ProgressBarDivider.Build(Icons.Check, size: 48).Pin(Align.Left);
        // PlaceDividers positions the pivot, so centring it puts the middle of the mark on the
        // stage boundary: at 1/3 of a width of 600, that is 200.
        mark.Rectangle.Pivot = new(0.5f, 0.5f);
        return mark;
    }
}
