/// <summary>Lets an impatient player see the rest of a long animation faster.</summary>
public sealed class SpeedUpAnimation : Component
{
    const float Whole = 2, Parts = 3;

    public SceneObject? animator;
    /// <summary>Its direct children have animators of their own.</summary>
    public SceneObject? parentOfAnimators;
    /// <summary>Tells that time flies.</summary>
    public SceneObject? skipImage;
    /// <summary>What was pressed; it works once.</summary>
    public SceneObject? clickableArea;
    public List<ParticleSystem> particleSystems = [];

    public void OnClickSpeedUp()
    {
        skipImage?.SetActive(true);
        clickableArea?.SetActive(false);
        SetSpeed(animator, Whole);
        foreach (var particles in particleSystems) particles.PlaybackSpeed = Whole;
        foreach (var part in parentOfAnimators?.Children ?? []) SetSpeed(part, Parts);
    }

    static void SetSpeed(SceneObject? of, float speed)
    {
        if (of?.Get<Animator>() is { } animator) animator.Speed = speed;
    }
}
