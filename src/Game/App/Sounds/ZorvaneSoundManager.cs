using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>The player's setting for sound effects.</summary>
public interface ISoundManager
{
    bool SoundEnabled { get; set; }
}

/// <summary>The player's setting for music.</summary>
public interface IMusicManager
{
    bool MusicEnabled { get; set; }
}

/// <summary>The remote config for sound.</summary>
public sealed record SoundsConfig
{
    [JsonProperty("background_music_on")] public bool BackgroundMusicOn { get; init; }
    [JsonProperty("tiles_custom_clear_sound_on")] public bool TilesCustomClearSoundOn { get; init; }
}

/// <summary>
/// The game's sound manager. Each new value of the music setting in remote config replaces the player's own setting.
/// </summary>
public sealed class ZorvaneSoundManager : SoundManager, ISoundManager, IMusicManager
{
    IRemoteConfig remoteConfig = null!;
    PrefsValue<bool> lastReceivedMusicToggle = null!;
    bool customClearSoundsEnabled;

    public static new ZorvaneSoundManager? Instance => SoundManager.Instance as ZorvaneSoundManager;

    [Inject]
    void Construct(IRemoteConfig remoteConfig)
    {
        this.remoteConfig = remoteConfig;
        lastReceivedMusicToggle = new("lastReceivedMusicToggle", false);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        remoteConfig.Updated += RefreshMusicState;
        RefreshMusicState();
    }

    protected override void OnDestroyed()
    {
        remoteConfig.Updated -= RefreshMusicState;
        base.OnDestroyed();
    }

    /// <summary>Applies the remote config for sound. Its music setting is only applied if it is new.</summary>
    public void RefreshMusicState()
    {
        if (remoteConfig.GetObject<SoundsConfig>("sounds") is not { } config) return;

        var isNew = !lastReceivedMusicToggle.HasValue || lastReceivedMusicToggle != config.BackgroundMusicOn;
        if (isNew)
        {
            lastReceivedMusicToggle.Value = config.BackgroundMusicOn;
            MusicEnabled = config.BackgroundMusicOn;
        }
        customClearSoundsEnabled = config.TilesCustomClearSoundOn;
    }

    public bool AreCustomClearSoundsEnabled() => DebugOptions.AudioCustomClearSoundsEnabled || customClearSoundsEnabled;

    public void PlayCustomClearSound(SoundEffect sound, in SoundEffectPlayer.Data playerData)
    {
        if (AreCustomClearSoundsEnabled()) PlaySoundEffect(sound, playerData);
    }
}
