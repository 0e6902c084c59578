/*
 * Gathers the player, device, locale and build facts for a support ticket as text under fixed
 * keys.
 */
namespace Corvantis.HelpDesk;

/// <summary>The facts about player and device that go with a support ticket.</summary>
public class BaseHelpDeskDataProvider
{
    /// <summary>
    /// Builds a new dictionary on each call from the current values; an override can add to it or
    /// replace it.
    /// </summary>
    public virtual Dictionary<string, string> GetFields() => new()
    {
        ["User"] = SDK.GameServer.ExternalId,
        ["IDFV"] = Device.Id,
        ["Device"] = Device.Model,
        ["OS"] = Device.OsText,
        ["TimeZone"] = TimeZoneInfo.Local.DisplayName,
        ["IDFA"] = IDFAHelper.Get(),
        ["Screen"] = $"{Screen.Width}x{Screen.Height} {QRVScreen.dpi} dpi",
        ["Region"] = Device.Culture.Name,
        ["Version"] = $"{App.Version} ({BuildNumber.GetBuildNumber()})",
        ["Language"] = Localization.Current.Name,
    };
}
