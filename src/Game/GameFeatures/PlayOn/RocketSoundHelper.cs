/// <summary>Lets the clip of the rocket be heard.</summary>
public sealed class RocketSoundHelper : Component
{
    public readonly WiredEvent
        fuseBurning = new(), rocketLaunch = new(), firstExplosion = new(), secondExplosion = new(), mergeSound = new();

    public void PlayFuseBurningSound() => fuseBurning.Invoke();
    public void PlayRocketLaunch() => rocketLaunch.Invoke();
    public void PlayFirstExplosion() => firstExplosion.Invoke();

    /// <summary>The tiles go with it.</summary>
    public void PlaySecondExplosion()
    {
        secondExplosion.Invoke();
        mergeSound.Invoke();
    }
}
