/// <summary>Raises the sound events of the rocket. Called by its animation clip.</summary>
public sealed class RocketSoundHelper : Component
{
    public readonly WiredEvent fuseBurning = new();
    public readonly WiredEvent rocketLaunch = new();
    public readonly WiredEvent firstExplosion = new();
    public readonly WiredEvent secondExplosion = new();
    public readonly WiredEvent mergeSound = new();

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
