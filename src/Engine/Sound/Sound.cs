namespace Zorvane.Engine;

/// <summary>The sound output that all audio sources use.</summary>
public static class Sound
{
    static ISoundOutput? output;

    static Sound() => Statics.OnReset(static () =>
    {
        output = null;
        DeviceChanged = null;
    });

    /// <summary>
    /// The current output, or null if there is none. Audio sources keep running without an output, so that their clips
    /// end on time.
    /// </summary>
    public static ISoundOutput? Output
    {
        get => output;
        set
        {
            foreach (var source in Scene.FindAll<AudioSource>()) source.Disconnect();
            output = value;
            foreach (var source in Scene.FindAll<AudioSource>()) source.Connect();
        }
    }

    /// <summary>Restarts all playing sounds at their current positions, in case they have been interrupted.</summary>
    public static void Restart() => Output = output;

    /// <summary>Raised when a playback device has been connected or disconnected.</summary>
    public static event Action? DeviceChanged;

    /// <summary>Called by the host when a playback device has been connected or disconnected.</summary>
    public static void ReportDeviceChange() => Log.GuardEach(DeviceChanged);
}
