using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>The options with which a new player starts.</summary>
public sealed class GameOptionsConfig : Asset
{
    /// <summary>What the player can switch. The sound manager keeps its own two switches.</summary>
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
