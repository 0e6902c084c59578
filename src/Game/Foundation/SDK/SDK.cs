using Zorvane.Engine;

namespace Corvantis;

/// <summary>The one way to the SDK's services; each is made at its first use unless the game has put its own in place.</summary>
public static class SDK
{
    static SDK() => Statics.OnReset(static () =>
    {
        Settings = null!;
        RemoteConfig = null!;
        Analytics = null!;
    });

    public static SDKSettings Settings { get => field ??= new(); private set; }
    public static RemoteConfig RemoteConfig { get => field ??= new(); set; }
    public static Analytics.Analytics Analytics { get => field ??= new(); set; }
}
