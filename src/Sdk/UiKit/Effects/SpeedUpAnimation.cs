/// <summary>Lets the player speed up the rest of a long animation.</summary>
public sealed class SpeedUpAnimation : Component
{
    const float MainSpeed = 2;
    const float PartSpeed = 3;

    public SceneObject? animator;
    /// <summary>An object whose direct children have their own animators, which are sped up as well.</summary>
    public SceneObject? parentOfAnimators;
    /// <summary>Shown once the animation is sped up.</summary>
    public SceneObject? skipImage;
    /// <summary>The area to click; hidden after the first click.</summary>
    public SceneObject? clickableArea;
    public List<ParticleSystem> particleSystems = [];

    public void OnClickSpeedUp()
    {
        skipImage?.SetActive(true);
        clickableArea?.SetActive(false);

        SetSpeed(animator, MainSpeed);
        foreach (var particles in particleSystems) particles.PlaybackSpeed = MainSpeed;
        foreach (var part in parentOfAnimators?.Children ?? []) SetSpeed(part, PartSpeed);
    }

    static void SetSpeed(SceneObject? animatedObject, float speed)
    {
        if (animatedObject?.Get<Animator>() is { } animator) animator.Speed = speed;
    }
}
