using System.Collections;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Plays the game's music with a pause between repetitions. Keeps playing silently if the player has turned music off.
/// </summary>
[Requires(typeof(AudioSource))]
public sealed class BackgroundMusic : Component
{
    const float FadeSeconds = 3;
    const float OutputTimeoutSeconds = 3;
    const float PauseSeconds = 72;

    protected override void OnFirstFrame() => TaskExtensions.RunTask(async () =>
    {
        // Wait for the sound output, which is created after the first frames.
        await TaskUtils.WaitUntil(static () => Sound.Output is not null, OutputTimeoutSeconds);

        // The music is rendered when its samples are first read. Do this in the background.
        await Task.Run(static () => _ = Sounds.Music.Samples.Length);

        if (this.Alive()) Run(PlayRepeatedly());
    });

    IEnumerator PlayRepeatedly()
    {
        var source = Get<AudioSource>()!;
        source.Clip = Sounds.Music;
        source.Group = Sounds.MusicGroup;
        source.Volume = 0;
        Tweens.Value(source, () => source.Volume, v => source.Volume = v, 1, FadeSeconds).Ease(Ease.Linear);

        while (true)
        {
            source.Play();
            yield return Wait.Until(() => !source.IsPlaying);
            yield return Wait.RealSeconds(PauseSeconds);
        }
    }
}
