/// <summary>Plays a sound at most once each time its object is enabled.</summary>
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
