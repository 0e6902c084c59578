namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>Lets a control sound when it is pressed, or at other moments. An object has one sound: the last one given.</summary>
    public static SceneObject Sounding(
        this SceneObject o, SoundEffect sound, SoundEffectPlayer.Occurrence on = SoundEffectPlayer.Occurrence.Down)
    {
        var player = o.Get<SoundEffectPlayer>() ?? o.Add<SoundEffectPlayer>();
        (player.soundEffects, player.playOn) = ([sound], on);
        return o;
    }
}
