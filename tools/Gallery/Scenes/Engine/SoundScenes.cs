/*
 * Plays the game's sounds, either from a coroutine or from buttons. The demos start from
 * CreateSoundRoot, which adds a SoundManager and gives it the mixer. SomeMoves and OneAfterAnother
 * start their steps in the first frame, and their scripts wait for a fixed time before the sound
 * is taken, so longer steps need a longer wait.
 */
using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>The sounds of the game.</summary>
static class SoundScenes
{
    /// <summary>
    /// Both effects of the button demo carry this id. It is what makes them one group, so that one
    /// can mute the other.
    /// </summary>
    const string Group = "Demo";

    [Demo("sound/all", Script = "wait 50; sound")]
    static SceneObject All() => CreateSoundRoot().Add(out OneAfterAnother _);

    [Demo("sound/game", Script = "wait 17; sound")]
    static SceneObject Game() => CreateSoundRoot().Add(out SomeMoves _);

    /// <summary>Two sounds of one group: while the second plays, the first is muted. The switch mutes both.</summary>
    [Demo("kit/sound", Script = """
        click Bowls; wait 2; click Win; wait 4; click Stop; wait 1; click Bowls; wait 1
        click Sounds; wait 0.5; picture off; click Win; wait 1; click Sounds; wait 1; sound
        """)]
    static SceneObject Groups()
    {
        var root = CreateSoundRoot().Fill();

        var bowls = CreateEffect("Bowls", Sounds.Music);
        var bowlsButton = QuietButton("Bowls").WithSound(bowls).Get(out SoundEffectPlayer player);
        // The music repeats until Stop is clicked, so it is still there to come back after the
        // shorter sound.
        player.loop = true;
        player.fadeInDuration = 0.5f;
        player.fadeOutDuration = 0.5f;

        var stopButton = QuietButton("Stop").OnClick(player, static p => p.Stop());
        var winButton = MainButton("Win").WithSound(CreateEffect("Win", Sounds.Win.AudioClip));

        var soundSwitch = Switch("Sounds").Get(out Toggle sounds);
        // The switch is turned on before its handler is attached, so building the page does not
        // touch the sound manager's setting.
        sounds.IsOn = true;
        soundSwitch.OnSwitch(player, static (_, on) => SoundManager.Instance!.SoundEnabled = on);

        return root.With(Column(bowlsButton, stopButton, winButton, Row(Text("Sounds"), soundSwitch)));
    }

    static SoundEffect CreateEffect(string name, SoundClip? clip) =>
        new() { Name = name, AudioClip = clip, MixerGroup = Sounds.EffectsGroup, GroupId = Group };

    static SceneObject CreateSoundRoot()
    {
        var root = Box("Sound").Add(out SoundManager manager);
        manager.audioMixer = Sounds.Mixer;
        return root;
    }

    /// <summary>Plays the sounds of some moves.</summary>
    sealed class SomeMoves : Component
    {
        protected override void OnFirstFrame() => Run(Steps());

        static IEnumerator Steps()
        {
            // Twelve moves of 1.2 seconds take 14.4 seconds, and the record sound follows.
            for (var move = 0; move < 12; move++)
            {
                Sounds.PickUp.Play();
                yield return Wait.Seconds(0.4f);

                // The argument stays within 1 to 5 and runs 1, 4, 2, 5, 3 before it repeats. Moves
                // 4 to 11 add Clear with 0 to 7, and the last two also add Combo with 1 and 2.
                Sounds.Drop(move * 3 % 5 + 1).Play();
                if (move >= 4) Sounds.Clear(move - 4).Play();
                if (move >= 10) Sounds.Combo(move - 9).Play();
                yield return Wait.Seconds(0.8f);
            }
            Sounds.Record.Play();
        }
    }

    /// <summary>Plays every sound effect of the game in turn.</summary>
    sealed class OneAfterAnother : Component
    {
        protected override void OnFirstFrame() => Run(Steps());

        static IEnumerator Steps()
        {
            foreach (var effect in Sounds.Effects)
            {
                effect.Play();
                // Waits for the sound to end, but at most 1.2 seconds, so a longer one runs on
                // under the next. An effect needs a clip here, since its length is read.
                yield return Wait.Seconds(Math.Min(effect.AudioClip!.Length, 1.2f));
            }
        }
    }
}
