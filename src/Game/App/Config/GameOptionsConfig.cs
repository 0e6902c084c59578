using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>The default game options for new players.</summary>
public sealed class GameOptionsConfig : Asset
{
    /// <summary>The options the player can toggle. Sound and music are stored by the sound manager.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Data
    {
        [JsonProperty] public bool HapticFeedbackEnabled = true;
        [JsonProperty] public bool NotificationsEnable = true;

        public bool SoundsEnable
        {
            get => ZorvaneSoundManager.Instance!.SoundEnabled;
            set => ZorvaneSoundManager.Instance!.SoundEnabled = value;
        }

        public bool MusicEnable
        {
            get => ZorvaneSoundManager.Instance!.MusicEnabled;
            set => ZorvaneSoundManager.Instance!.MusicEnabled = value;
        }
    }

    public Data Options = new();
}
