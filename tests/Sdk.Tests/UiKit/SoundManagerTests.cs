/*
 * Checks which sounds are heard, and how loudly, when they compete, fade, loop or are switched
 * off. Effect builds silent one-second clips, so a test can tell from the time it has run whether
 * a sound must have ended. Playing such an effect reaches the manager created by StartManager, and
 * the Playing query reads the result from the audio sources below that manager. Tests of saved
 * settings call Restart and then StartManager, which replaces the manager field with a new
 * instance.
 */
using static Corvantis.Sound.SoundEffect;

namespace Zorvane.Game.Tests;

public sealed class SoundManagerTests : GameTest
{
    SoundManager manager = null!;

    public SoundManagerTests() => StartManager();

    void StartManager()
    {
        manager = SceneObject.Create("Sound").Add<SoundManager>();
        manager.audioMixer = Sounds.Mixer;
        // Gives the manager a frame to start before a test uses it.
        Host.Frame();
    }

    /// <summary>Creates a sound that lasts a second.</summary>
    static SoundEffect Effect(
        string name, int priority = 0, Behaviour behaviour = Behaviour.Interrupt, string group = "group") => new()
    {
        Name = name,
        AudioClip = SoundClip.FromSamples(name, new float[1000], rate: 1000),
        MixerGroup = Sounds.EffectsGroup,
        GroupId = group,
        PriorityInGroup = priority,
        BehaviourOnPriorityCollision = behaviour,
    };

    /// <summary>The sounds that are playing and their volumes, in the order in which they have started.</summary>
    IEnumerable<string> Playing =>
        from source in manager.GetAllInChildren<AudioSource>()
        where source.IsPlaying
        select $"{source.Clip!.Name} {source.Volume:0%}";

    /// <summary>
    /// Sound a runs from 0 to 1 second, b from 0.3 and c from 0.8. A muted sound keeps playing at
    /// 0%, so a is still listed at 0.9 seconds and gone at 1.1. When c starts, a is still the
    /// oldest, so b stays at full volume.
    /// </summary>
    [Fact]
    public void Interrupting_sounds_mute_only_the_oldest_one_of_their_group()
    {
        Effect("a").Play();
        Host.Run(0.3);
        Effect("b").Play();
        Host.Run(0.3);
        Assert.Equal(["a 0%", "b 100%"], Playing);

        Host.Run(0.2);
        Effect("c").Play();
        Host.Run(0.1);
        Assert.Equal(["a 0%", "b 100%", "c 100%"], Playing);

        Host.Run(0.2);
        Assert.Equal(["b 100%", "c 100%"], Playing);
    }

    [Fact]
    public void An_interrupted_sound_is_heard_again_after_the_interruption()
    {
        // The music loops so that it outlives the interruption, which ends after one second. Its
        // volume must then return from 0% to 100%.
        manager.PlaySoundEffect(Effect("music"), new(Loop: true, FadeInDuration: 0, FadeOutDuration: 0));
        Effect("interruption").Play();
        Host.Run(0.5);
        Assert.Equal(["music 0%", "interruption 100%"], Playing);

        Host.Run(1);
        Assert.Equal(["music 100%"], Playing);
    }

    [Fact]
    public void A_sound_can_be_played_by_name()
    {
        var helper = SceneObject.Create("Names").Add<SoundEffectPlayerHelper>();
        // The empty group keeps these sounds from competing with each other.
        helper.soundEffects = [Effect("a", group: ""), Effect("b", group: "")];

        helper.PlaySoundEffectByName("b");
        // An unknown name must neither throw nor disturb the sound that is playing.
        helper.PlaySoundEffectByName("unheard of");
        Host.Run(0.1);
        Assert.Equal(["b 100%"], Playing);
    }

    /// <summary>
    /// A lower priority is not played even with Overlap (2 against 1). A higher one with Interrupt
    /// mutes the first, and an equal one with Overlap joins it. With DoNotPlay the second stays
    /// silent even at 9 against 0.
    /// </summary>
    [Theory]
    [InlineData(2, 1, Behaviour.Overlap, new[] { "first 100%" })]
    [InlineData(1, 2, Behaviour.Interrupt, new[] { "first 0%", "second 100%" })]
    [InlineData(1, 1, Behaviour.Overlap, new[] { "first 100%", "second 100%" })]
    [InlineData(0, 9, Behaviour.DoNotPlay, new[] { "first 100%" })]
    public void Priority_and_behaviour_decide_which_sounds_of_a_group_are_heard(
        int firstPriority, int secondPriority, Behaviour behaviourOfSecond, string[] playing)
    {
        Effect("first", firstPriority).Play();
        Effect("second", secondPriority, behaviourOfSecond).Play();
        Host.Run(0.2);
        Assert.Equal(playing, Playing);
    }

    [Fact]
    public void A_looping_sound_fades_out_when_stopped()
    {
        var effect = Effect("loop", group: "");
        manager.PlaySoundEffect(effect, new(Loop: true, FadeInDuration: 0, FadeOutDuration: 0.2f));
        // Longer than the clip, so the sound can still be playing only because it loops.
        Host.Run(1.5);

        manager.StopSoundEffect(effect);
        // Halfway through the fade of 0.2 seconds, so the volume must lie between the extremes.
        // After another 0.2 seconds the source must have stopped.
        Host.Run(0.1);
        var source = Assert.Single(manager.GetAllInChildren<AudioSource>());
        Assert.True(source.IsPlaying);
        Assert.InRange(source.Volume, 0.1f, 0.9f);

        Host.Run(0.2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void An_unfinished_fade_out_does_not_affect_the_next_sound_of_the_source()
    {
        var ending = Effect("ending");
        // The fade would last from 0.9 to 1.9 seconds, but the clip itself ends at 1.0.
        manager.PlaySoundEffect(ending, new(Loop: false, FadeInDuration: 0, FadeOutDuration: 1));
        Host.Run(0.9);
        manager.StopSoundEffect(ending);
        Host.Run(0.2);

        // Starts at 1.1 seconds on the source that has become free, as the single source at the
        // end shows. A fade left running would have brought the volume close to zero by the check
        // at 1.9.
        Effect("next").Play();
        Host.Run(0.8);
        Assert.Equal(["next 100%"], Playing);
        Assert.Single(manager.GetAllInChildren<AudioSource>());
    }

    [Fact]
    public void A_sound_that_is_stopped_and_played_again_is_heard()
    {
        var effect = Effect("again");
        effect.Play();
        Host.Run(0.1);

        manager.StopSoundEffect(effect);
        // Played in the same frame as the stop, whose fade must not carry over to the new
        // playback.
        effect.Play();
        Host.Run(0.3);
        Assert.Equal(["again 100%"], Playing);
    }

    [Fact]
    public void The_settings_for_sound_and_music_survive_a_restart()
    {
        manager.SoundEnabled = false;
        Restart();
        StartManager();
        Assert.False(manager.SoundEnabled);
        Assert.True(manager.MusicEnabled);

        // The second round swaps both values, which shows that the two settings are stored
        // independently of each other.
        manager.SoundEnabled = true;
        manager.MusicEnabled = false;
        Restart();
        StartManager();
        Assert.True(manager.SoundEnabled);
        Assert.False(manager.MusicEnabled);
    }

    [Fact]
    public void Disabled_sounds_are_still_silent_after_a_restart()
    {
        manager.SoundEnabled = false;
        Restart();
        StartManager();

        var recorder = new SoundRecorder();
        // Set after the restart, so the recording covers the new manager, which knows of the
        // disabled sound only from the saved setting.
        Zorvane.Engine.Sound.Output = recorder;
        Sounds.Drop(1).Play();
        Host.Run(0.5);
        var samples = recorder.ToClip("heard").Samples.ToArray();
        Assert.All(samples, static sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void A_popup_plays_sounds_when_it_opens_and_closes()
    {
        var animator = SceneObject.Create("Canvas").With(Look.Popup("Popup")).GetInChildren<Animator>()!;

        List<SoundClip?> clips = [];
        foreach (var trigger in (string[])["Open", "Close"])
        {
            animator.Trigger(trigger);
            Host.Frames(2);
            // The last source is the one that took up the latest sound, so the clips are collected
            // in the order of the triggers.
            clips.Add(manager.GetAllInChildren<AudioSource>()[^1].Clip);
        }

        Assert.Equal([Sounds.PopupOpen.AudioClip, Sounds.PopupClose.AudioClip], clips);
    }

    [Fact]
    public void Only_the_opening_sound_is_heard_when_a_popup_replaces_another()
    {
        // The close sound comes first, as when one popup makes way for another, and the open sound
        // must then mute it.
        Sounds.PopupClose.Play();
        Sounds.PopupOpen.Play();
        Host.Run(0.2);
        Assert.Equal([$"{Sounds.PopupClose.AudioClip!.Name} 0%", $"{Sounds.PopupOpen.AudioClip!.Name} 100%"], Playing);
    }

    static SoundEffectPlayer CreatePlayer(params SoundEffect?[] sequence)
    {
        var player = SceneObject.Create("Player").Add<SoundEffectPlayer>();
        player.soundEffects = sequence;
        player.playOrder = SoundEffectPlayer.Order.Sequential;
        // Players with equal IDs advance a common index, so the order of calls across players
        // decides which slot comes next.
        player.staticId = "steps";
        return player;
    }

    [Fact]
    public void Players_with_the_same_ID_share_one_sequence_that_repeats()
    {
        SoundEffect[] steps = [Effect("left", group: ""), Effect("right", group: "")];
        var one = CreatePlayer(steps);
        var other = CreatePlayer(steps);

        one.Play();
        other.Play();
        one.Play();
        Assert.Equal(["left 100%", "right 100%", "left 100%"], Playing);

        // Three plays have left the index at the second slot. Resetting it through the other
        // player makes "left" come again, where "right" would have followed.
        other.ResetIndex();
        one.Play();
        Assert.Equal(["left 100%", "right 100%", "left 100%", "left 100%"], Playing);
    }

    [Fact]
    public void An_empty_slot_of_a_player_is_reported_but_does_not_end_its_sequence()
    {
        var player = CreatePlayer(Effect("step"), null);
        player.Play();
        AssertNothingFailed();

        player.Play();
        player.Play();   // continues with the first slot
        // A single report for three plays shows that the third moved past the empty slot instead
        // of trying it again.
        Assert.Equal(["Invalid Sound Effect in slot 1 of Player's Sound Effect Player."], Program.Failures);
    }
}
