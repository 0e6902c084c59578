namespace Corvantis.Sound;

/// <summary>Plays sounds for those who know only their names, such as content that came without sounds of its own.</summary>
public sealed class SoundEffectPlayerHelper : ComponentSingleton<SoundEffectPlayerHelper>
{
    public SoundEffect[] soundEffects = [];

    /// <summary>A name that no sound has stays silent.</summary>
    public void PlaySoundEffectByName(string name) => Array.Find(soundEffects, effect => effect.Name == name)?.Play();
}
