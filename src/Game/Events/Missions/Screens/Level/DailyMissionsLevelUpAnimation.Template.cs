/*
 * Builds the level-up celebration and the two clips that PlayAnimation plays on it. The clips find
 * objects by name, so a name changed in Build must be changed in them too. They move the shade,
 * rays and ribbon, while tweens fly the medal.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class DailyMissionsLevelUpAnimation
{
    /// <summary>
    /// The ribbon and particles start at 0.45 s, when the medal lands with the default
    /// timeToTarget.
    /// </summary>
    static readonly Clip open = new Clip("Open", 1)
        .Alpha("Shade", new(0, 0), new(0.3f, 1))
        .Alpha("Rays", new(0, 0), new(0.3f, 0), new(0.6f, 1))
        .Scale("Rays", new(0, 0.4f), new(0.3f, 0.4f), new(0.7f, 1))
        .Scale("Ribbon", new(0, 0), new(0.45f, 0), new(0.62f, 1.08f), new(0.75f, 1, Ease.InOutQuad))
        .Call<DailyMissionsLevelUpAnimation>(0.45f, static a => a.win.GetInChildren<ParticleSystem>()!.Play());
    /// <summary>
    /// The ribbon and rays are gone by 0.2 s, when ReturnDelaySeconds ends and the medal flies
    /// back.
    /// </summary>
    static readonly Clip close = new Clip("Close", 0.35f)
        .Alpha("Shade", new(0.1f, 1), new(0.35f, 0))
        .Alpha("Rays", new ClipKey(0.2f, 0))
        .Scale("Ribbon", new ClipKey(0.15f, 0, Ease.InQuad));

    /// <param name="star">The star with the player's level.</param>
    public static SceneObject Build(CanvasGroup star)
    {
        var root = Box("LevelUp").Fill().Add(out DailyMissionsLevelUpAnimation levelUp);
        levelUp.origin = star;

        var dark = Box("Dark").Fill().Add(out Image darkness);
        darkness.Color = Dusk;
        darkness.RepeatsInMargins = true;
        var shade = Box("Shade").Fill().Add(out CanvasGroup _).With(dark);

        var rays = Rays(1000).Pin(Align.Center, 0, 90).Add(out CanvasGroup _);
        // Has no size because only its centre is used, as the medal's destination amid the rays
        // and sparks.
        var target = Box("Target").Size(0, 0).Pin(Align.Center, 0, 90).Get(out levelUp.target);

        var sparks = Sparks(30).Pin(Align.Center, 0, 90).Get(out ParticleSystem particles);
        particles.StartSpeed = 800;
        particles.StartSize = 60;
        particles.StartLifetime = 0.9f;

        // This is the size at the target. In flight the medal is scaled from the bar star's width,
        // so 126 / 420 starts it at 0.3.
        var medal = LevelStar("1").Named("Medal").Size(420, 420).Pin(Align.Center)
            .Get(out levelUp.medal)
            .Get(out levelUp.levelNumberText);
        levelUp.levelNumberText.Size = Huge;

        var levelName = Title("", Large).Add(out TextParameters _).Add(out levelUp.levelNameText);
        var ribbon = Card("Ribbon").AsRow(around: 12).Padded(48, 48, 12, 12).Pin(Align.Center, 0, -230).With(levelName);

        var win = Box("Win").Fill().Hidden().Add(out levelUp.win).With(shade, rays, target, sparks, medal, ribbon);
        return root.With(win);
    }
}
