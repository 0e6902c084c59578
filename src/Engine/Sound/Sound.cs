namespace Zorvane.Engine;

/// <summary>The output that plays the sounds of all audio sources.</summary>
public static class Sound
{
    static ISoundOutput? output;

    static Sound() => Statics.OnReset(static () =>
    {
        output = null;
        DeviceChanged = null;
    });

    /// <summary>Null if there is no output. Sources keep running without one, and end when their clips do.</summary>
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

    /// <summary>Restarts all playing sounds at their current position, after something else had exclusive use of the device.</summary>
    public static void Restart() => Output = output;

    /// <summary>Raised when a different audio device is in use.</summary>
    public static event Action? DeviceChanged;

    /// <summary>Called by the host when the audio device has changed.</summary>
    public static void ReportDeviceChange() => Log.GuardEach(DeviceChanged);
}
