namespace Zorvane.Scripts.Screens;

/// <summary>The analytics names of the map's states.</summary>
public static class MapStateLogValues
{
    public const string
        EventIsActive = "event_active", Offline = "offline", Downloading = "downloading", ComingSoon = "coming_soon", Inactive = "inactive",
        Incompatible = "incompatible", Locked = "locked";

    public static string GetCurrentMapState(ProgressionEventManager.EventStates state) => state switch
    {
        ProgressionEventManager.EventStates.Active => EventIsActive,
        ProgressionEventManager.EventStates.NoAssets => Device.Network == Network.None ? Offline : Downloading,
        ProgressionEventManager.EventStates.Countdown => ComingSoon,
        ProgressionEventManager.EventStates.None => Inactive,
        ProgressionEventManager.EventStates.WaitForUpdate => Incompatible,
        ProgressionEventManager.EventStates.Locked => Locked,
        _ => "",
    };
}
