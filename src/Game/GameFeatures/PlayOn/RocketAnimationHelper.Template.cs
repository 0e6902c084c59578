using SkiaSharp;
using static Zorvane.Scripts.Look;

// The rocket rises to the bank, burns its fuse and takes off. It leaves the screen at the top, returns upside down, and
// explodes in the centre of the board. Its debris crackles, then explodes as well, which clears the tiles.
public sealed partial class RocketAnimationHelper
{
    /// <summary>The rocket's Y position at the start, below the screen, relative to the centre of the board.</summary>
    const float StartY = -1300;
    /// <summary>The rocket's Y position while its fuse burns, relative to the centre of the board.</summary>
    const float BankY = -690;
    /// <summary>The rocket's Y position above the screen, relative to the centre of the board.</summary>
    const float AwayY = 1500;

    /// <summary>The time at which the fuse is lit, in seconds.</summary>
    const float Ignition = 1;
    /// <summary>The time at which the rocket takes off, in seconds.</summary>
    const float TakeOff = 2.9f;
    /// <summary>How long the rocket flies upwards after take-off, in seconds.</summary>
    const float FlySeconds = 0.9f;
    /// <summary>The time at which the tiles to be cleared are highlighted, in seconds.</summary>
    const float Highlight = 4.5f;
    /// <summary>The time at which the rocket returns, in seconds.</summary>
    const float Return = 4.7f;
    /// <summary>The time at which the rocket explodes, in seconds.</summary>
    const float FirstExplosion = 5.5f;
    /// <summary>The time at which the debris explodes and the tiles are cleared, in seconds.</summary>
    const float SecondExplosion = 7;

    /// <summary>The name of the particles for both explosions and the crackling debris.</summary>
    const string Explosion = "Explosion";
    /// <summary>The name of the particles for the burning fuse.</summary>
    const string Fuse = "Fuse";

    const int SparksPerCrackle = 12;
    /// <summary>The times in seconds at which the debris crackles before it explodes.</summary>
    static readonly float[] crackles = [5.9f, 6.25f, 6.5f, 6.7f, 6.85f];

    static readonly AnimatorGraph flight = new AnimatorGraph("Idle")
        .Trigger(Start)
        .State("Idle")
        .State("Flight", Flight())
        .Go("Idle", "Flight", When.Trigger(Start));

    /// <summary>Builds the object that plays the animation over the given board, and shakes the board.</summary>
    public static SceneObject Build(Rectangle board)
    {
        var helper = Box("Rocket").Add(out RocketAnimationHelper rocket).Add(out rocket.shaker);
        rocket.rocketTemplate = BuildFlyingRocket();
        rocket.rocketContainer = helper;
        rocket.shaker.target = board;
        rocket.shaker.maxShakeX = 18;
        rocket.shaker.maxShakeY = 18;
        rocket.shaker.shakeDuration = 0.6f;
        return helper;
    }

    static Animator BuildFlyingRocket()
    {
        var light = Glow(500).Named("Light").Tinted(Color.White with { A = 0 });
        var explosion = Sparks(60).Named(Explosion).Get(out ParticleSystem burst);
        burst.StartSpeed = 1100;
        burst.StartLifetime = 0.9f;
        burst.StartSize = 64;

        var fuse = Sparks(90).Named(Fuse).Pin(Align.Bottom, 0, 94).Get(out ParticleSystem fuseSparks);
        fuseSparks.InWorld = true;
        fuseSparks.Bursts = [];
        fuseSparks.Rate = 70;
        fuseSparks.Duration = TakeOff + FlySeconds - Ignition;
        fuseSparks.StartSpeed = 240;
        fuseSparks.StartSize = 44;
        fuseSparks.StartLifetime = 0.5f;

        var flameSprite = Brush.Shared("RocketFlame", static () => Sprite.Draw(200, 140, DrawFlame));
        var flame = Art(flameSprite, "Flame").Pin(Align.Bottom);
        flame.Rectangle.Pivot = new(0.5f, 1);   // it grows from the rocket's nozzle
        flame.Rectangle.AnchoredPosition = new(0, 120);

        var bodySprite = Brush.Shared("RocketBody", static () => Sprite.Draw(200, 260, DrawRocket));
        var body = Box("Body").Size(200, 360).Add(out CanvasGroup _).With(fuse, flame, Art(bodySprite).Pin(Align.Top));

        Box("Flying").Add(out Animator animator).Add(out RocketSoundHelper sounds).With(light, explosion, body);
        animator.Graph = flight;
        WireSounds(sounds);
        return animator;
    }

    /// <summary>Chooses the sound effects. <see cref="ScheduleSounds"/> determines when they play.</summary>
    static void WireSounds(RocketSoundHelper sounds)
    {
        sounds.fuseBurning.Wire(sounds, static _ => Sounds.Rustle.Play());
        sounds.rocketLaunch.Wire(sounds, static _ => Sounds.Unfold.Play());
        sounds.firstExplosion.Wire(sounds, static _ => Sounds.Crack.Play());
        sounds.firstExplosion.Wire(sounds, static _ => Sounds.Knock.Play());
        sounds.secondExplosion.Wire(sounds, static _ => Sounds.Crack.Play());
        sounds.mergeSound.Wire(sounds, static _ => Sounds.Knock.Play());   // raised together with secondExplosion
    }

    static Clip Flight()
    {
        var clip = new Clip("Flight", SecondExplosion + 1);
        AnimateRocket(clip);
        AnimateLight(clip);
        ScheduleParticles(clip);
        ScheduleSounds(clip);
        return clip;
    }

    static void AnimateRocket(Clip clip) => clip
        .Y("Body",
            new(0, StartY),
            new(0.6f, BankY),
            new(TakeOff, BankY),
            new(TakeOff + FlySeconds, AwayY, Ease.InCubic),
            new(Return, AwayY),
            new(FirstExplosion, 0, Ease.InQuad))
        // The rocket shakes until it takes off, and returns upside down.
        .Turn("Body",
            new(0, 0), new(Ignition, 0),
            new(1.2f, 3), new(1.4f, -3), new(1.6f, 3), new(1.8f, -3),
            new(2, 3), new(2.2f, -3), new(2.4f, 3), new(2.6f, -3),
            new(TakeOff, 0), new(Return - 0.01f, 0), new(Return, 180))
        .Alpha("Body", new(0, 1), new(FirstExplosion, 1), new(FirstExplosion + 0.05f, 0))
        .Scale("Body/Flame", new(0, 0), new(Ignition, 0), new(TakeOff, 0.6f), new(TakeOff + 0.2f, 1.2f));

    /// <summary>Lights up both explosions and flickers in between, whenever the debris crackles.</summary>
    static void AnimateLight(Clip clip)
    {
        var flickers = crackles.SelectMany(static at => (ClipKey[])[new(at - 0.02f, 0.8f), new(at + 0.05f, 1.3f)]);
        clip
            .Alpha("Light",
                new(0, 0),
                new(FirstExplosion - 0.05f, 0),
                new(FirstExplosion, 1),
                new(SecondExplosion - 0.1f, 0.7f),
                new(SecondExplosion, 1),
                new(SecondExplosion + 0.8f, 0))
            .Scale("Light",
            [
                new(0, 0.4f),
                new(FirstExplosion, 0.4f),
                new(FirstExplosion + 0.2f, 1.4f),
                .. flickers,
                new(SecondExplosion, 1),
                new(SecondExplosion + 0.4f, 3),
            ]);
    }

    static void ScheduleParticles(Clip clip)
    {
        clip.Call<Animator>(Ignition, static rocket => FindParticles(rocket, Fuse).Play());
        clip.Call<Animator>(FirstExplosion, static rocket => FindParticles(rocket, Explosion).Play());
        clip.Call<Animator>(SecondExplosion, static rocket => FindParticles(rocket, Explosion).Play());
        foreach (var at in crackles)
        {
            clip.Call<Animator>(at, static rocket => FindParticles(rocket, Explosion).Emit(SparksPerCrackle));
        }
    }

    static ParticleSystem FindParticles(Animator rocket, string name) =>
        rocket.GetAllInChildren<ParticleSystem>().First(particles => particles.Name == name);

    static void ScheduleSounds(Clip clip) => clip
        .Call<RocketSoundHelper>(Ignition, static s => s.PlayFuseBurningSound())
        .Call<RocketSoundHelper>(1.7f, static s => s.PlayFuseBurningSound())   // the fuse outlasts its sound
        .Call<RocketSoundHelper>(TakeOff, static s => s.PlayRocketLaunch())
        .Call<RocketSoundHelper>(FirstExplosion, static s => s.PlayFirstExplosion())
        .Call<RocketSoundHelper>(SecondExplosion, static s => s.PlaySecondExplosion());

    static void DrawRocket(SKCanvas canvas)
    {
        DrawFin(canvas, side: 1);
        DrawFin(canvas, side: -1);
        DrawHull(canvas);
        DrawPorthole(canvas);
    }

    /// <param name="side">1 for the right fin, -1 for the left one.</param>
    static void DrawFin(SKCanvas canvas, float side)
    {
        canvas.Save();
        canvas.Translate(100, 0);
        canvas.Scale(side, 1);
        canvas.Fill("M38 130C70 150 84 190 80 236C66 222 52 214 34 212Z", Opaque(0xF98C73), Opaque(0xC5431F));
        canvas.Restore();
    }

    static void DrawHull(SKCanvas canvas)
    {
        const string nozzle = "M72 206H128V232Q100 244 72 232Z";
        const string hull = "M100 6C152 58 160 140 140 214H60C40 140 48 58 100 6Z";
        const string nose = "M100 6C126 32 141 64 147 98Q100 78 53 98C59 64 74 32 100 6Z";
        const string seam = "M66 190Q100 202 134 190";

        canvas.Fill(nozzle, Opaque(0x5D543F));
        canvas.Fill(hull, Opaque(0xFFFEFA), Opaque(0xE4D8BE));
        canvas.Fill(nose, Opaque(0xF98C73), Opaque(0xD9542F));
        canvas.Line(seam, 5, Opaque(0xCDBB90));
    }

    static void DrawPorthole(SKCanvas canvas)
    {
        const string reflection = "M86 134Q90 126 98 124";

        canvas.RoundRect(new(72, 112, 128, 168), 28, Opaque(0x17695D));
        canvas.RoundRect(new(78, 118, 122, 162), 22, Opaque(0xBFE6EF), Opaque(0x45BFA5));
        canvas.Line(reflection, 5, SKColors.White.WithAlpha(200));
    }

    static void DrawFlame(SKCanvas canvas)
    {
        canvas.Fill("M62 0H138C150 50 118 92 100 136C82 92 50 50 62 0Z", Opaque(0xFFD872), Opaque(0xEA6348));
        canvas.Fill("M78 0H122C128 34 110 60 100 88C90 60 72 34 78 0Z", Opaque(0xFFF6DE), Opaque(0xFFD872));
    }
}
