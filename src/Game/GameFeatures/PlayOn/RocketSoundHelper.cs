/// <summary>Raises the sound events of the rocket's animation clip.</summary>
public sealed class RocketSoundHelper : Component
{
    public readonly WiredEvent
        fuseBurning = new(), rocketLaunch = new(), firstExplosion = new(), secondExplosion = new(), mergeSound = new();

    public void PlayFuseBurningSound() => fuseBurning.Invoke();
    public void PlayRocketLaunch() => rocketLaunch.Invoke();
    public void PlayFirstExplosion() => firstExplosion.Invoke();

    /// <summary>Includes the sound of the tiles that are cleared with it.</summary>
    public void PlaySecondExplosion()
    {
        secondExplosion.Invoke();
        mergeSound.Invoke();
    }
}
