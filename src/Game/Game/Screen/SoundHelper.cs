namespace Zorvane.Scripts.Game;

/// <summary>Lets the clips of a view be heard: they name its sounds by their places in the list.</summary>
public sealed class SoundHelper : Component
{
    public List<SoundEffect?> sounds = [];

    /// <summary>A place without a sound stays silent.</summary>
    public void PlaySoundEvent(int index) => sounds.ElementAtOrDefault(index)?.Play();
}
