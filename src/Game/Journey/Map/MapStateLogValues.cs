namespace Zorvane.Scripts.Screens;

/// <summary>The analytics names of the map's states.</summary>
public static class MapStateLogValues
{
    public const string EventIsActive = "event_active";
    public const string Offline = "offline";
    public const string Downloading = "downloading";
    public const string ComingSoon = "coming_soon";
    public const string Inactive = "inactive";
    public const string Incompatible = "incompatible";
    public const string Locked = "locked";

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
