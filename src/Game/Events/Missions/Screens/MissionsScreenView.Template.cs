using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class MissionsScreenView
{
    /// <summary>
    /// Builds the stars that fly from collected missions to the level's star. They must be placed in front of all
    /// cards.
    /// </summary>
    public static SceneObject BuildStars(MissionsScreenView view, MissionsLevelView level)
    {
        var stars = Sparks(100).Named("Paid").Pin(Align.Center)
            .Get(out view.collectParticles)
            .Add(out ParticleAttractor attractor);

        var particles = view.collectParticles;
        particles.Bursts = [];
        particles.Sheet.Sprite = Star;
        particles.StartSize = 56;
        particles.StartSpeed = 900;
        particles.StartLifetime = 0.5f;
        particles.SizeOverLife = null;
        particles.AlphaOverLife = null;

        attractor.Emitter = particles;
        attractor.Target = level.dailyMissionsLevelUpAnimation.origin.Rectangle;
        attractor.MaxSpeed = 12;
        attractor.Arrived.Wire(level, static _ => Sounds.PlayRewardLanding());
        return stars;
    }
}
