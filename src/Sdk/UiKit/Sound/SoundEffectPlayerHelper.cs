namespace Corvantis.Sound;

/// <summary>Plays sounds by name.</summary>
public sealed class SoundEffectPlayerHelper : ComponentSingleton<SoundEffectPlayerHelper>
{
    public SoundEffect[] soundEffects = [];

    /// <summary>Does nothing if there is no sound with this name.</summary>
    public void PlaySoundEffectByName(string name) => Array.Find(soundEffects, effect => effect.Name == name)?.Play();
}
