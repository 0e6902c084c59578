using System.Collections;

namespace Corvantis.Sound;

/// <summary>
/// Plays sound effects according to the rules of their groups, and stores the player's sound and music settings.
/// </summary>
public class SoundManager : Component
{
    public const string SoundEnabledPrefsKey = "QRV_SoundManager_SoundEnabled";
    public const string MusicEnabledPrefsKey = "QRV_SoundManager_MusicEnabled";

    const float NormalDecibels = 0;
    const float SilentDecibels = -80;

    /// <summary>A single playback of an effect. The group ID is empty if it belongs to no group.</summary>
    sealed record AudioEvent(
        string GroupId, SoundEffect SoundEffect, AudioSource AudioSource, SoundEffectPlayer.Data Data);

    static SoundManager() => Statics.OnReset(static () => Instance = null);

    /// <summary>The most recently created instance.</summary>
    public static SoundManager? Instance { get; private set; }

    /// <summary>
    /// The mixer that applies the sound and music settings. Without a mixer, the sound setting only prevents effects
    /// from starting, and the music setting does nothing.
    /// </summary>
    public Mixer? audioMixer;
    /// <summary>The mixer parameter controlled by the sound setting.</summary>
    public string soundEffectsVolume = "SoundEffectsVolume";
    /// <summary>The mixer parameter controlled by the music setting.</summary>
    public string musicVolume = "MusicVolume";
    /// <summary>Used for effects whose group does not exist in the mixer.</summary>
    public MixerGroup? fallbackAudioGroup;
    /// <summary>How long an interrupted sound takes to fade out, and to fade back in afterwards, in seconds.</summary>
    public float muteOnInterruptDuration = 0.15f;

    readonly List<AudioSource> audioSourcePool = [];
    /// <summary>The current playbacks that belong to a group, the oldest first.</summary>
    readonly List<AudioEvent> audioEvents = [];
    bool soundEnabled = true;
    bool musicEnabled = true;

    public bool SoundEnabled
    {
        get => soundEnabled;
        set => ChangeSetting(ref soundEnabled, value, SoundEnabledPrefsKey);
    }

    public bool MusicEnabled
    {
        get => musicEnabled;
        set => ChangeSetting(ref musicEnabled, value, MusicEnabledPrefsKey);
    }

    protected override void OnCreated()
    {
        Instance = this;
        SoundEnabled = Prefs.GetInt(SoundEnabledPrefsKey, 1) == 1;
        MusicEnabled = Prefs.GetInt(MusicEnabledPrefsKey, 1) == 1;
    }

    protected override void OnFirstFrame()
    {
        SetAudioMixerVolume();   // the mixer is only set after OnCreated has loaded the settings
        Zorvane.Engine.Sound.DeviceChanged += SetAudioMixerVolume;
    }

    protected override void OnDestroyed()
    {
        Zorvane.Engine.Sound.DeviceChanged -= SetAudioMixerVolume;
        if (Instance == this) Instance = null;
    }

    public void PlaySoundEffect(SoundEffect soundEffect, in SoundEffectPlayer.Data data)
    {
        if (!audioMixer.Alive() && !soundEnabled) return;

        var source = GetAudioSource();
        source.Loop = data.Loop;
        // A looping sound needs a group, so that it can be found when it has to be stopped.
        var groupId = soundEffect.GroupId.Length == 0 && data.Loop ? soundEffect.Name : soundEffect.GroupId;
        Run(Play(new(groupId, soundEffect, source, data)));
    }

    /// <summary>
    /// Stops a sound like <see cref="StopSoundEffect"/>, but without fading out. It cannot be resumed.
    /// </summary>
    public void PauseSoundEffect(SoundEffect soundEffect) => Find(soundEffect)?.AudioSource.Pause();

    /// <summary>
    /// Stops the oldest playback of a sound that loops or belongs to a group. Other sounds cannot be stopped.
    /// </summary>
    public void StopSoundEffect(SoundEffect soundEffect)
    {
        if (Find(soundEffect) is not { } playing) return;

        var source = playing.AudioSource;
        var fadeOutSeconds = playing.Data.FadeOutDuration;
        if (fadeOutSeconds <= 0) source.Stop();
        else Fade(source, volume: 0, fadeOutSeconds).OnComplete(source.Stop);
    }

    void ChangeSetting(ref bool setting, bool value, string prefsKey)
    {
        setting = value;
        Prefs.SetInt(prefsKey, value ? 1 : 0);
        Prefs.SaveSoon();
        SetAudioMixerVolume();
    }

    void SetAudioMixerVolume()
    {
        if (!audioMixer.Alive()) return;
        audioMixer.Set(soundEffectsVolume, soundEnabled ? NormalDecibels : SilentDecibels);
        audioMixer.Set(musicVolume, musicEnabled ? NormalDecibels : SilentDecibels);
    }

    AudioSource GetAudioSource()
    {
        foreach (var source in audioSourcePool)
        {
            if (source.IsPlaying || IsHeld(source)) continue;

            Tweens.Kill(source);   // the fade of the previous sound may still be running
            return source;
        }

        var created = SceneObject.Create("AudioSource", Object).Add<AudioSource>();
        audioSourcePool.Add(created);
        return created;
    }

    /// <summary>
    /// Whether a playback in a group still uses the source. This can be the case briefly after the sound has stopped.
    /// </summary>
    bool IsHeld(AudioSource source) => audioEvents.Exists(e => e.AudioSource == source);

    /// <summary>Plays a sound according to the rules of its group, and waits for its end.</summary>
    IEnumerator Play(AudioEvent audioEvent)
    {
        var (groupId, effect, source, data) = audioEvent;
        source.Clip = effect.AudioClip;
        source.Pitch = 1 + effect.PitchVariation * (GlobalRandom.Value * 2 - 1);
        source.Group = GetMixerGroup(effect);
        if (groupId.Length == 0)
        {
            PlayAudioClip(source, data);
            yield break;
        }

        if (GetHighestPriorityAudioEvent(groupId) is { } leading)
        {
            var behaviour = effect.BehaviourOnPriorityCollision;
            var hasLowerPriority = effect.PriorityInGroup < leading.SoundEffect.PriorityInGroup;
            if (hasLowerPriority || behaviour is SoundEffect.Behaviour.DoNotPlay) yield break;
            if (behaviour is SoundEffect.Behaviour.Interrupt) FadeOnInterrupt(leading, volume: 0);
        }

        audioEvents.Add(audioEvent);
        PlayAudioClip(source, data);
        while (source.IsPlaying) yield return null;

        audioEvents.Remove(audioEvent);
        if (GetHighestPriorityAudioEvent(groupId) is { } newLeader) FadeOnInterrupt(newLeader, volume: 1);
    }

    /// <summary>
    /// Returns the effect's mixer group. If <see cref="audioMixer"/> is a different mixer, returns its group with the
    /// same name or, if there is none, the fallback group.
    /// </summary>
    MixerGroup? GetMixerGroup(SoundEffect effect)
    {
        var own = effect.MixerGroup;
        if (own is null || !audioMixer.Alive() || own.Mixer == audioMixer) return own;

        var found = audioMixer.Find(own.Name);
        return found.Count > 0 ? found[0] : fallbackAudioGroup;
    }

    static void PlayAudioClip(AudioSource source, in SoundEffectPlayer.Data data)
    {
        source.Volume = data.FadeInDuration > 0 ? 0 : 1;
        source.Play();
        if (data.FadeInDuration > 0) Fade(source, volume: 1, data.FadeInDuration);
    }

    /// <summary>
    /// Returns the playback that leads a group: the newest of those with the highest priority or, if no priority is
    /// above the default of 0, the oldest of all.
    /// </summary>
    AudioEvent? GetHighestPriorityAudioEvent(string groupId)
    {
        AudioEvent? leading = null;
        foreach (var audioEvent in audioEvents)
        {
            if (audioEvent.GroupId != groupId) continue;

            var priority = audioEvent.SoundEffect.PriorityInGroup;
            if (leading is null || (priority > 0 && priority >= leading.SoundEffect.PriorityInGroup))
            {
                leading = audioEvent;
            }
        }
        return leading;
    }

    /// <summary>Returns the oldest playback of the effect. Effects are compared by name.</summary>
    AudioEvent? Find(SoundEffect soundEffect)
    {
        var groupId = soundEffect.GroupId.Length > 0 ? soundEffect.GroupId : soundEffect.Name;
        return audioEvents.Find(e => e.GroupId == groupId && e.SoundEffect.Name == soundEffect.Name);
    }

    /// <summary>Fades a sound out while another one interrupts it, or back in afterwards.</summary>
    void FadeOnInterrupt(AudioEvent audioEvent, float volume) =>
        Fade(audioEvent.AudioSource, volume, muteOnInterruptDuration);

    static Tween Fade(AudioSource source, float volume, float seconds) =>
        Tweens.Value(source, () => source.Volume, v => source.Volume = v, volume, seconds);
}
