using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public abstract partial class BaseRegionClearAnimation
{
    /// <summary>Half the distance that the arrow flies.</summary>
    const float HalfFlightDistance = 640;
    /// <summary>
    /// The duration of the arrow's flight, in seconds. The arrow is about as fast as the wave in which the tiles
    /// disappear.
    /// </summary>
    const float FlightSeconds = 0.512f;
    /// <summary>
    /// How long the arrow stays invisible at the start and end of its flight, in seconds. It appears and disappears at
    /// the edges of the board.
    /// </summary>
    const float HiddenSeconds = 0.064f;
    const float FadeSeconds = 0.04f;
    /// <summary>The length of the whole clip, which leaves the last sparks time to disappear.</summary>
    const float ClipSeconds = FlightSeconds + 0.4f;

    /// <summary>Moves an arrow to the right. Rotate the effect for other directions.</summary>
    static readonly Clip flight = new Clip("Flight", ClipSeconds)
        .X("Arrow", new(0, -HalfFlightDistance), new(FlightSeconds, HalfFlightDistance, Ease.Linear))
        .Scale("Arrow", new(0, 0.8f), new(FlightSeconds / 2, 1.2f), new(FlightSeconds, 0.8f))
        .Alpha("Arrow/Picture",
            new(0, 0),
            new(HiddenSeconds, 0),
            new(HiddenSeconds + FadeSeconds, 1),
            new(FlightSeconds - HiddenSeconds - FadeSeconds, 1),
            new(FlightSeconds - HiddenSeconds, 0))
        .Call<PowerUpsAnimationTriggers>(HiddenSeconds, static effect =>
        {
            effect.GetInChildren<ParticleSystem>()!.Play();
            Sounds.Rustle.Play();
        })
        .Call<PowerUpsAnimationTriggers>(ClipSeconds, static effect => effect.OnAnimationFinished());

    public static SceneObject Build<T>(float angle) where T : BaseRegionClearAnimation, new()
    {
        var layer = Box(typeof(T).Name).Add(out T animation);
        animation.animationTemplate = BuildEffect(angle);
        // Tiles grow before they disappear. With this delay, they grow at about the time when the arrow reaches them.
        animation.clearAnimationDelay = 0.02f;
        return layer;
    }

    static PowerUpsAnimationTriggers BuildEffect(float angle)
    {
        var sparks = Sparks(80).Get(out ParticleSystem trail);
        trail.InWorld = true;
        trail.Duration = FlightSeconds - 2 * HiddenSeconds;
        trail.Rate = 130;
        trail.Bursts = [];
        trail.StartSpeed = 70;
        trail.StartSize = 46;
        trail.StartLifetime = 0.4f;
        trail.Box = new(40, 40);

        var picture = BuildArrow().Named("Picture").Size(160, 160).Pin(Align.Center);
        var arrow = Box("Arrow").Size(0, 0).With(sparks, picture);

        Box("Flying").Size(0, 0).Add(out PowerUpsAnimationTriggers effect).Add(out ClipPlayer player).With(arrow);
        effect.Rectangle.RotationZ = angle;
        player.PlayOnEnable = flight;
        return effect;
    }

    public static SceneObject BuildArrow()
    {
        var sprite = Brush.Shared("FlyingArrow", static () => Sprite.Draw(120, 120, DrawArrow, bleed: 24));
        return Art(sprite);
    }

    static void DrawArrow(SKCanvas canvas)
    {
        const string shape =
            "M14 46H62V28Q62 16 72 23L110 52Q117 59 110 66L72 95Q62 102 62 90V72H14Q4 72 4 62V56Q4 46 14 46Z";

        canvas.Save();
        canvas.Translate(0, 7);
        canvas.Fill(shape, Opaque(0xA83C1E));
        canvas.Restore();

        canvas.Fill(shape, Opaque(0xF98C73), Opaque(0xE05A3C));
        canvas.Line("M14 53H60M70 34L98 55", 5, SKColors.White.WithAlpha(150));
    }
}
