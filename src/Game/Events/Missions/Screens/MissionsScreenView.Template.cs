using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class MissionsScreenView
{
    /// <summary>The stars that missions pay, to lie over all cards. They fly to the star of the level.</summary>
    public static SceneObject BuildStars(MissionsScreenView view, MissionsLevelView level)
    {
        var stars = Sparks(100).Named("Paid").Pin(Align.Center).Get(out view.collectParticles).Add(out ParticleAttractor attractor);
        var particles = view.collectParticles;
        (particles.Bursts, particles.Sheet.Sprite) = ([], Star);
        (particles.StartSize, particles.StartSpeed, particles.StartLifetime) = (56, 900, 0.5f);
        (particles.SizeOverLife, particles.AlphaOverLife) = (null, null);
        (attractor.Emitter, attractor.Target, attractor.MaxSpeed) = (particles, level.dailyMissionsLevelUpAnimation.origin.Rectangle, 12);
        attractor.Arrived.Wire(level, static _ => Sounds.Land());
        return stars;
    }
}
