using static Corvantis.Sound.SoundEffect;

namespace Zorvane.Game.Tests;

public sealed class SoundManagerTests : GameTest
{
    static readonly SoundClip oneSecondClip = SoundClip.FromSamples("Second", new float[1000], 1000);

    SoundManager manager = null!;

    public SoundManagerTests() => StartManager();

    void StartManager()
    {
        manager = SceneObject.Create("Sound").Add<SoundManager>();
        manager.audioMixer = Sounds.Mixer;
        Host.Frame();
    }

    static SoundEffect Effect(
        string name, int priority = 0, Behaviour behaviour = Behaviour.Interrupt, string group = "group") => new()
    {
        Name = name,
        AudioClip = oneSecondClip,
        MixerGroup = Sounds.EffectsGroup,
        GroupId = group,
        PriorityInGroup = priority,
        BehaviourOnPriorityCollision = behaviour,
    };

    /// <summary>The volumes of all playing audio sources, in the order of their creation.</summary>
    float[] Volumes => manager.GetAllInChildren<AudioSource>()
        .Where(static s => s.IsPlaying)
        .Select(static s => MathF.Round(s.Volume, 2))
        .ToArray();

    [Fact]
    public void Interrupting_sounds_mute_only_the_oldest_one_of_their_group()
    {
        Effect("a").Play();
        Host.Run(0.3);
        Effect("b").Play();
        Host.Run(0.3);
        Assert.Equal([0, 1], Volumes);

        Host.Run(0.2);
        Effect("c").Play();
        Host.Run(0.1);
        Assert.Equal([0, 1, 1], Volumes);

        Host.Run(0.2);   // the first sound has ended
        Assert.Equal([1, 1], Volumes);
    }

    [Fact]
    public void An_interrupted_sound_is_heard_again_after_the_interruption()
    {
        manager.PlaySoundEffect(Effect("music"), new(Loop: true, FadeInDuration: 0, FadeOutDuration: 0));
        Effect("interruption").Play();
        Host.Run(0.5);
        Assert.Equal([0, 1], Volumes);

        Host.Run(1);
        Assert.Equal([1], Volumes);
    }

    [Fact]
    public void A_sound_can_be_played_by_name()
    {
        var helper = SceneObject.Create("Names").Add<SoundEffectPlayerHelper>();
        helper.soundEffects = [Effect("a", group: ""), Effect("b", group: "")];

        helper.PlaySoundEffectByName("b");
        helper.PlaySoundEffectByName("unheard of");
        Host.Run(0.1);
        Assert.Equal([1], Volumes);
    }

    [Theory]
    [InlineData(2, 1, Behaviour.Overlap, new float[] { 1 })]
    [InlineData(1, 2, Behaviour.Interrupt, new float[] { 0, 1 })]
    [InlineData(1, 1, Behaviour.Overlap, new float[] { 1, 1 })]
    [InlineData(0, 9, Behaviour.DoNotPlay, new float[] { 1 })]
    public void Priority_and_behaviour_decide_which_sounds_of_a_group_are_heard(
        int first, int then, Behaviour behaviour, float[] volumes)
    {
        Effect("first", first).Play();
        Effect("then", then, behaviour).Play();
        Host.Run(0.2);
        Assert.Equal(volumes, Volumes);
    }

    [Fact]
    public void A_looping_sound_fades_out_when_stopped()
    {
        var effect = Effect("loop", group: "");
        manager.PlaySoundEffect(effect, new(Loop: true, FadeInDuration: 0, FadeOutDuration: 0.2f));
        Host.Run(1.5);

        manager.StopSoundEffect(effect);
        Host.Run(0.1);
        Assert.InRange(Assert.Single(Volumes), 0.1f, 0.9f);

        Host.Run(0.2);
        Assert.Empty(Volumes);
    }

    [Fact]
    public void An_unfinished_fade_out_does_not_affect_the_next_sound_of_the_source()
    {
        var ending = Effect("ending");
        manager.PlaySoundEffect(ending, new(Loop: false, FadeInDuration: 0, FadeOutDuration: 1));
        Host.Run(0.9);
        manager.StopSoundEffect(ending);
        Host.Run(0.2);

        Effect("next").Play();
        Host.Run(0.8);
        Assert.Equal([1], Volumes);
        Assert.Single(manager.GetAllInChildren<AudioSource>());
    }

    [Fact]
    public void A_sound_that_is_stopped_and_played_again_is_heard()
    {
        var effect = Effect("again");
        effect.Play();
        Host.Run(0.1);

        manager.StopSoundEffect(effect);
        effect.Play();
        Host.Run(0.3);
        Assert.Equal([1], Volumes);
    }

    [Fact]
    public void Disabled_sound_and_music_stay_off_after_a_restart()
    {
        manager.SoundEnabled = false;
        Restart();
        StartManager();
        Assert.Equal((false, true), (manager.SoundEnabled, manager.MusicEnabled));

        var recorder = new SoundRecorder();
        Zorvane.Engine.Sound.Output = recorder;
        Sounds.Drop(1).Play();
        Host.Run(0.5);
        var samples = recorder.ToClip("heard").Samples.ToArray();
        Assert.All(samples, static sample => Assert.Equal(0, sample));

        manager.SoundEnabled = true;
        manager.MusicEnabled = false;
        Restart();
        StartManager();
        Assert.Equal((true, false), (manager.SoundEnabled, manager.MusicEnabled));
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
            clips.Add(manager.GetAllInChildren<AudioSource>()[^1].Clip);
        }

        Assert.Equal([Sounds.PopupOpen.AudioClip, Sounds.PopupClose.AudioClip], clips);
    }

    [Fact]
    public void Only_the_opening_sound_is_heard_when_a_popup_replaces_another()
    {
        Sounds.PopupClose.Play();
        Sounds.PopupOpen.Play();
        Host.Run(0.2);
        Assert.Equal([0, 1], Volumes);
    }

    [Fact]
    public void Players_with_the_same_ID_share_one_sequence_that_repeats()
    {
        var one = CreatePlayer();
        var other = CreatePlayer();

        one.Play();
        other.Play();
        AssertNothingFailed();

        one.Play();
        var error = Assert.Single(Logged, static line => line.Type is LogType.Error);
        Assert.Equal("Invalid Sound Effect in slot 2 of Player's Sound Effect Player.", error.Text);

        other.Play();   // starts again
        other.ResetIndex();
        one.Play();
        other.Play();
        Assert.Single(Logged, static line => line.Type is LogType.Error);
        one.Play();
        Assert.Equal(2, Logged.Count(static line => line.Type is LogType.Error));

        static SoundEffectPlayer CreatePlayer()
        {
            var player = SceneObject.Create("Player").Add<SoundEffectPlayer>();
            player.soundEffects = [Effect("0"), Effect("1"), null];
            player.playOrder = SoundEffectPlayer.Order.Sequential;
            player.staticId = "steps";
            return player;
        }
    }
}
