/// <summary>Plays a sound only on the first call after its object was enabled.</summary>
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
