using static Zorvane.Scripts.Look;

public partial class ProgressBarWithDividers
{
    static readonly AnimatorGraph glowing = new AnimatorGraph("Off").Trigger("Show").Trigger("Hide")
        .State("Off", new Clip("Off", 0).Alpha("", new ClipKey(0, 0)))
        .State("On", new Clip("On", 0.25f).Alpha("", new ClipKey(0.25f, 1)))
        .State("Fading", new Clip("Fading", 0.4f).Alpha("", new ClipKey(0.4f, 0)))
        .Go("Off", "On", When.Trigger("Show")).Go("Fading", "On", When.Trigger("Show")).Go("On", "Fading", When.Trigger("Hide"));

    /// <summary>Builds a bar with marks between its stages, a flower at the end and the numbers below.</summary>
    public static SceneObject Build(float width = 600, string name = "Progress")
    {
        var bar = Progress("", name).Size(width, 44).Get(out TextLabel text).Get(out Slider slider)
            .Add(out ProgressBarWithDividers progress).Get(out progress.fillRect).With(
                ProgressBarDivider.Build(Icons.Check, 48).Pin(Align.Left).Get(out Rectangle first),
                ProgressBarDivider.Build(Icons.Check, 48).Pin(Align.Left).Get(out Rectangle second),
                ProgressBarDivider.Build(Icons.Flower, 84).Pin(Align.Right, -42).Get(out progress.finalDivider));
        progress.initDividers = [first, second];
        first.Pivot = second.Pivot = new(0.5f, 0.5f);
        progress.progressText = text;
        text.Object.Pin(Align.Bottom, 0, -54);
        slider.Fill!.Object.With(
            Glow(150).Pin(Align.Right, -75).Add(out progress.progressAnimator).Hidden(),
            Sparks().Pin(Align.Right).Get(out progress.particlesShine));
        progress.progressAnimator.Graph = glowing;
        return bar;
    }
}
