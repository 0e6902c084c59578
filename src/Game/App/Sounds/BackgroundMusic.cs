using System.Collections;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Lets the game's music sound for as long as its object lives. It rests before it comes again, to stay welcome. The player's switch only
/// turns it down.
/// </summary>
[Requires(typeof(AudioSource))]
public sealed class BackgroundMusic : Component
{
    const float FadeSeconds = 3, Patience = 3, RestSeconds = 72;

    protected override void OnFirstFrame() => TaskExtensions.RunTask(async () =>
    {
        // The host brings it after the first frames, which need the processor and the memory for themselves.
        await TaskUtils.WaitUntil(static () => Sound.Output is not null, Patience);
        await Task.Run(static () => _ = Sounds.Music.Samples.Length);
        if (this.Alive()) Run(PlayNowAndThen());
    });

    IEnumerator PlayNowAndThen()
    {
        var source = Get<AudioSource>()!;
        (source.Clip, source.Group, source.Volume) = (Sounds.Music, Sounds.MusicGroup, 0);
        Tweens.Value(source, () => source.Volume, v => source.Volume = v, 1, FadeSeconds).Ease(Ease.Linear);
        while (true)
        {
            source.Play();
            yield return Wait.Until(() => !source.IsPlaying);
            yield return Wait.RealSeconds(RestSeconds);
        }
    }
}
