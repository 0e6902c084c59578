namespace Zorvane.Engine;

/// <summary>The output that all sources are heard through.</summary>
public static class Sound
{
    static ISoundOutput? output;

    static Sound() => Statics.OnReset(static () =>
    {
        output = null;
        DeviceChanged = null;
    });

    /// <summary>Null while nobody listens: sources play all the same and end when their clips do.</summary>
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

    /// <summary>Lets every source be heard anew from where it is, after something else had the device to itself.</summary>
    public static void Restart() => Output = output;

    /// <summary>Another device plays the sound now.</summary>
    public static event Action? DeviceChanged;

    /// <summary>For the host: tells the game that the device changed.</summary>
    public static void ReportDeviceChange() => Log.GuardEach(DeviceChanged);
}
