namespace Zorvane.Scripts.Game;

/// <summary>Lets the animation clips of a view play sounds by their index.</summary>
public sealed class SoundHelper : Component
{
    public List<SoundEffect?> sounds = [];

    /// <summary>Plays the sound at the given index, if there is one.</summary>
    public void PlaySoundEvent(int index) => sounds.ElementAtOrDefault(index)?.Play();
}
