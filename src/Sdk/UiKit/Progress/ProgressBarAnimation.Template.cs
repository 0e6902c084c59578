using static Zorvane.Scripts.Look;

public partial class ProgressBarAnimation
{
    static readonly Clip goalReached = new Clip("Goal", 0.35f).Scale("", new(0.12f, 1.06f), new(0.35f, 1));

    /// <summary>
    /// Builds a bar with the numbers in its centre. The bar bounces and emits sparks when an animated step fills it.
    /// </summary>
    public static SceneObject Build(float width = 600, string name = "Progress")
    {
        var bar = Progress("", name).Size(width, 44).Add(out ProgressBarAnimation progress)
            .Get(out progress.progressSlider)
            .Get(out progress.progressText)
            .Add(out progress.goalReachedAnimation);

        var effects = Box("Effects").Pin(Align.Right).Get(out progress.vfxParent);
        var sparks = Sparks().Hidden().Get(out progress.vfxTemplate).Get(out ParticleSystem particles);
        particles.PlayOnEnable = true;
        progress.vfxDestroyTimer = 1;

        return bar.With(effects, sparks);
    }
}
