namespace Zorvane.Scripts.Game;

/// <summary>Plays sounds for the animation clips of a view, which refer to them by their index in the list.</summary>
public sealed class SoundHelper : Component
{
    public List<SoundEffect?> sounds = [];

    /// <summary>Plays the sound at an index, if there is one.</summary>
    public void PlaySoundEvent(int index) => sounds.ElementAtOrDefault(index)?.Play();
}
