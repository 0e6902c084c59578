/// <summary>Plays a sound at the first call after its object appeared, however often it is asked.</summary>
public sealed class PlayOnceSoundHelper : Component
{
    public SoundEffectPlayer soundEffectPlayer = null!;

    bool hasTriggered;

    public void PlayOnce()
    {
        if (hasTriggered) return;
        hasTriggered = true;
        soundEffectPlayer.Play();
    }

    protected override void OnEnabled() => hasTriggered = false;
}
