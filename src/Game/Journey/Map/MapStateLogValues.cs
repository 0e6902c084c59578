/*
 * Turns an event state into the text that is logged for the map, splitting missing assets by
 * network.
 */
using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;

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

    /// <summary>
    /// The network is read at the moment of the call, so NoAssets can give a different name each
    /// time. A state without its own arm falls through to the last one instead of throwing, so a
    /// new state needs an arm here.
    /// </summary>
    public static string GetCurrentMapState(EventStates state) => state switch
    {
        EventStates.Active => EventIsActive,
        EventStates.NoAssets => Device.Network == Network.None ? Offline : Downloading,
        EventStates.Countdown => ComingSoon,
        EventStates.None => Inactive,
        EventStates.WaitForUpdate => Incompatible,
        EventStates.Locked => Locked,
        _ => "",
    };
}
