using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class MissionsScreenView
{
    /// <summary>Builds the stars that fly from collected missions to the level's star. They must be placed in front of all cards.</summary>
    public static SceneObject BuildStars(MissionsScreenView view, MissionsLevelView level)
    {
        var stars = Sparks(100).Named("Paid").Pin(Align.Center).Get(out view.collectParticles).Add(out ParticleAttractor attractor);
        var particles = view.collectParticles;
        (particles.Bursts, particles.Sheet.Sprite) = ([], Star);
        (particles.StartSize, particles.StartSpeed, particles.StartLifetime) = (56, 900, 0.5f);
        (particles.SizeOverLife, particles.AlphaOverLife) = (null, null);
        (attractor.Emitter, attractor.Target, attractor.MaxSpeed) = (particles, level.dailyMissionsLevelUpAnimation.origin.Rectangle, 12);
        attractor.Arrived.Wire(level, static _ => Sounds.PlayRewardLanding());
        return stars;
    }
}
