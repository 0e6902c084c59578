namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>
    /// Plays a sound when a control is pressed, or on another event. Replaces any sound that was set before.
    /// </summary>
    public static SceneObject WithSound(
        this SceneObject o, SoundEffect sound, SoundEffectPlayer.Occurrence on = SoundEffectPlayer.Occurrence.Down)
    {
        var player = o.Get<SoundEffectPlayer>() ?? o.Add<SoundEffectPlayer>();
        player.soundEffects = [sound];
        player.playOn = on;
        return o;
    }
}
