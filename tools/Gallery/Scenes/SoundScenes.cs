/*
 * Plays the game's sounds on a timeline, for scripts that wait and then take the sound. Each demo
 * returns an object with one component, whose first frame starts a coroutine. Mix runs music and
 * effects through two mixer groups, while OneAfterAnother sends the effects through a single
 * source.
 */
using System.Collections;
using Zorvane.Engine;
using Zorvane.Scripts.Assets;

namespace Zorvane.Gallery.Scenes;

/// <summary>What the game sounds like.</summary>
static class SoundScenes
{
    [Demo("sound/mix", Script = "wait 12; sound")]
    static SceneObject Mixed()
    {
        var root = new SceneObject("Sound");
        root.Add<Mix>();
        return root;
    }

    [Demo("sound/all", Script = "wait 22; sound")]
    static SceneObject All()
    {
        var root = new SceneObject("Sound");
        root.Add<OneAfterAnother>();
        return root;
    }

    /// <summary>Music that fades, is muted and comes back, with the sounds of a game over it.</summary>
    sealed class Mix : Component
    {
        readonly Mixer mixer = new();

        protected override void OnFirstFrame() => Run(Steps());

        /// <summary>
        /// The steps take about 9 seconds at 60 frames a second, which leaves the winning sound
        /// time to ring out within the script's 12.
        /// </summary>
        IEnumerator Steps()
        {
            MixerGroup effects = mixer.Add("Effects"), music = mixer.Add("Music", "MusicVolume");
            var tune = Play(Sounds.Music, music);
            yield return Wait.Seconds(3);
            // Falls by 0.01 a frame, so a fade from 1 to 0.3 takes about 70 frames and its length
            // depends on the frame rate.
            for (; tune.Volume > 0.3f; tune.Volume -= 0.01f) yield return null;
            yield return Wait.Seconds(1);
            mixer.Set("MusicVolume", -80);
            // Raised again while the group is muted, so the jump isn't heard. The music returns
            // when the group goes back to 0.
            tune.Volume = 1;
            for (var combo = 0; combo < 4; combo++)
            {
                Play(Sounds.PickUp, effects);
                yield return Wait.Seconds(0.4f);
                Play(Sounds.Drop, effects);
                yield return Wait.Seconds(0.1f);
                Play(Sounds.Clear(combo), effects);
                yield return Wait.Seconds(0.5f);
            }
            mixer.Set("MusicVolume", 0);
            Play(Sounds.Win, effects);
        }

        AudioSource Play(SoundClip clip, MixerGroup group)
        {
            // A source of its own for each sound lets them overlap without cutting each other off.
            var source = Object.Add<AudioSource>();
            (source.Clip, source.Group) = (clip, group);
            source.Play();
            return source;
        }
    }

    /// <summary>Every effect of the game, and the climb of a combo.</summary>
    sealed class OneAfterAnother : Component
    {
        protected override void OnFirstFrame() => Run(Steps());

        IEnumerator Steps()
        {
            SoundClip[] effects =
            [
                Sounds.PickUp, Sounds.Drop, Sounds.WrongDrop, Sounds.Button, Sounds.Toggle, Sounds.CountTick, Sounds.Coin, Sounds.PopupOpen,
                Sounds.PopupClose, Sounds.Win, Sounds.Lose, .. Enumerable.Range(0, Sounds.ClearSteps).Select(Sounds.Clear),
            ];
            var source = Object.Add<AudioSource>();
            foreach (var clip in effects)
            {
                source.Clip = clip;
                source.Play();
                // Waits 1.2 seconds at most, so a longer clip is cut off by the next. The script's
                // 22 seconds cover 18 clips of that length, 11 of them named above; more clips may
                // need a longer wait.
                yield return Wait.Seconds(Math.Min(clip.Length, 1.2f));
            }
        }
    }
}
