using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public abstract partial class BaseRegionClearAnimation
{
    /// <summary>
    /// Half the distance that the arrow flies, and the duration of its flight in seconds. The duration is chosen so that the arrow keeps
    /// pace with the tiles, which disappear one by one.
    /// </summary>
    const float HalfFlightDistance = 640, Flight = 0.512f;
    /// <summary>
    /// How long the arrow stays invisible at the start and end of its flight, in seconds. It must only be visible over the board, because
    /// the board may extend to the edges of the screen.
    /// </summary>
    const float Enters = 0.064f;

    /// <summary>Moves an arrow to the right. Rotate the effect for other directions.</summary>
    static readonly Clip flight = new Clip("Flight", Flight + 0.4f)
        .X("Arrow", new(0, -HalfFlightDistance), new(Flight, HalfFlightDistance, Ease.Linear))
        .Scale("Arrow", new(0, 0.8f), new(Flight / 2, 1.2f), new(Flight, 0.8f))
        .Alpha("Arrow/Picture", new(0, 0), new(Enters, 0), new(Enters + 0.04f, 1), new(Flight - Enters - 0.04f, 1), new(Flight - Enters, 0))
        .Call<PowerUpsAnimationTriggers>(Enters, static effect =>
        {
            effect.GetInChildren<ParticleSystem>()!.Play();
            Sounds.Rustle.Play();
        })
        .Call<PowerUpsAnimationTriggers>(Flight + 0.4f, static effect => effect.OnAnimationFinished());

    public static SceneObject Build<T>(float angle) where T : BaseRegionClearAnimation, new()
    {
        Box("Flying").Size(0, 0).Add(out PowerUpsAnimationTriggers effect).Add(out ClipPlayer player).With(
            Box("Arrow").Size(0, 0).With(
                Sparks(80).Get(out ParticleSystem trail),
                BuildArrow().Named("Picture").Size(160, 160).Pin(Align.Center)));
        (player.Clips, player.PlayOnEnable, effect.Rectangle.RotationZ) = ([flight], true, angle);
        (trail.InWorld, trail.Duration, trail.Rate, trail.Bursts) = (true, Flight - 2 * Enters, 130, []);
        (trail.StartSpeed, trail.StartSize, trail.StartLifetime, trail.Box) = (70, 46, 0.4f, new(40, 40));
        var over = Box(typeof(T).Name).Add(out T animation);
        // Tiles grow before they disappear. With this delay they grow as the arrow arrives, and disappear behind it.
        (animation.animationTemplate, animation.clearAnimationDelay) = (effect, 0.02f);
        return over;
    }

    public static SceneObject BuildArrow() => Art(Brush.Shared("FlyingArrow", static () => Sprite.Draw(120, 120, DrawArrow, bleed: 24)));

    static void DrawArrow(SKCanvas canvas)
    {
        const string shape = "M14 46H62V28Q62 16 72 23L110 52Q117 59 110 66L72 95Q62 102 62 90V72H14Q4 72 4 62V56Q4 46 14 46Z";
        canvas.Save();
        canvas.Translate(0, 7);
        canvas.Fill(shape, Opaque(0xA83C1E));
        canvas.Restore();
        canvas.Fill(shape, Opaque(0xF98C73), Opaque(0xE05A3C));
        canvas.Line("M14 53H60M70 34L98 55", 5, SKColors.White.WithAlpha(150));
    }
}
