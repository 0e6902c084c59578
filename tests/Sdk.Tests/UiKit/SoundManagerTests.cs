using static Corvantis.Sound.SoundEffect;

namespace Zorvane.Game.Tests;

public sealed class SoundManagerTests : GameTest
{
    static readonly SoundClip second = SoundClip.FromSamples("Second", new float[1000], 1000);

    SoundManager manager = null!;

    public SoundManagerTests() => StartManager();

    void StartManager()
    {
        manager = SceneObject.Create("Sound").Add<SoundManager>();
        manager.audioMixer = Sounds.Mixer;
        Host.Frame();
    }

    static SoundEffect Effect(string name, int priority = 0, Behaviour behaviour = Behaviour.Interrupt, string group = "group") => new()
    {
        Name = name, AudioClip = second, MixerGroup = Sounds.EffectsGroup,
        GroupId = group, PriorityInGroup = priority, BehaviourOnPriorityCollision = behaviour,
    };

    /// <summary>The volumes of what plays, in the order of the sources.</summary>
    float[] Volumes =>
        [.. manager.GetAllInChildren<AudioSource>().Where(static s => s.IsPlaying).Select(static s => MathF.Round(s.Volume, 2))];

    [Fact]
    public void The_oldest_sound_of_a_group_is_muted_until_it_leads_alone()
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
        Host.Run(0.2);   // the first is over
        Assert.Equal([1, 1], Volumes);
    }

    [Fact]
    public void A_sound_can_be_asked_for_by_its_name()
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
    public void A_sound_meets_the_one_that_leads_its_group(int first, int then, Behaviour behaviour, float[] heard)
    {
        Effect("first", first).Play();
        Effect("then", then, behaviour).Play();
        Host.Run(0.2);
        Assert.Equal(heard, Volumes);
    }

    [Fact]
    public void A_looping_sound_is_found_by_name_and_fades_out()
    {
        var effect = Effect("loop", group: "");
        manager.PlaySoundEffect(effect, new(Loop: true, 0, FadeOutDuration: 0.2f));
        Host.Run(1.5);
        manager.StopSoundEffect(effect);
        Host.Run(0.1);
        Assert.InRange(Assert.Single(Volumes), 0.1f, 0.9f);
        Host.Run(0.2);
        Assert.Empty(Volumes);
    }

    [Fact]
    public void What_faded_the_last_sound_of_a_source_leaves_the_next_alone()
    {
        var ending = Effect("ending");
        manager.PlaySoundEffect(ending, new(false, 0, FadeOutDuration: 1));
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
    public void What_is_switched_off_stays_off_after_a_restart()
    {
        manager.SoundEnabled = false;
        Restart();
        StartManager();
        Assert.Equal((false, true), (manager.SoundEnabled, manager.MusicEnabled));
        var recorder = new SoundRecorder();
        Zorvane.Engine.Sound.Output = recorder;
        Sounds.Drop(1).Play();
        Host.Run(0.5);
        Assert.All(recorder.ToClip("heard").Samples.ToArray(), static sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void A_popup_sounds_when_it_opens_and_when_it_closes()
    {
        var animator = SceneObject.Create("Canvas").With(Look.Popup("Popup")).GetInChildren<Animator>()!;
        List<SoundClip?> heard = [];
        foreach (var trigger in (string[])["Open", "Close"])
        {
            animator.Trigger(trigger);
            Host.Frames(2);
            heard.Add(manager.GetAllInChildren<AudioSource>()[^1].Clip);
        }
        Assert.Equal([Sounds.PopupOpen.AudioClip, Sounds.PopupClose.AudioClip], heard);
    }

    [Fact]
    public void Of_a_popup_that_replaces_another_only_the_coming_is_heard()
    {
        Sounds.PopupClose.Play();
        Sounds.PopupOpen.Play();
        Host.Run(0.2);
        Assert.Equal([0, 1], Volumes);
    }

    [Fact]
    public void Players_with_one_id_go_through_one_sequence()
    {
        SoundEffectPlayer Player()
        {
            var player = SceneObject.Create("Player").Add<SoundEffectPlayer>();
            player.soundEffects = [Effect("0"), Effect("1"), null];
            (player.playOrder, player.staticId) = (SoundEffectPlayer.Order.Sequential, "steps");
            return player;
        }
        var (one, other) = (Player(), Player());
        one.Play();
        other.Play();
        AssertNothingFailed();
        one.Play();
        var error = Assert.Single(Logged, static line => line.Type is LogType.Error);
        Assert.Equal("Invalid Sound Effect in slot 2 of Player's Sound Effect Player.", error.Text);
        other.ResetIndex();
        one.Play();
        other.Play();
        one.Play();
        Assert.Equal(2, Logged.Count(static line => line.Type is LogType.Error));
    }
}
