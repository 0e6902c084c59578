/// <summary>Raises the sound events of the rocket. Called by its animation clip.</summary>
public sealed class RocketSoundHelper : Component
{
    public readonly WiredEvent
        fuseBurning = new(), rocketLaunch = new(), firstExplosion = new(), secondExplosion = new(), mergeSound = new();

    public void PlayFuseBurningSound() => fuseBurning.Invoke();
    public void PlayRocketLaunch() => rocketLaunch.Invoke();
    public void PlayFirstExplosion() => firstExplosion.Invoke();

    /// <summary>Also plays the sound of the tiles that are cleared at the same time.</summary>
    public void PlaySecondExplosion()
    {
        secondExplosion.Invoke();
        mergeSound.Invoke();
    }
}
