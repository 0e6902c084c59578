namespace Corvantis.HelpDesk;

/// <summary>Provides the details of the player who contacts the support team.</summary>
public interface IHelpDeskDataProvider
{
    /// <summary>Returns the data to attach to a ticket, by field name.</summary>
    Dictionary<string, string> GetFields();
    UserCredentials GetUserCredentials();
}

/// <summary>The player's name and email address; empty if the player has to enter them.</summary>
public readonly record struct UserCredentials(string UserName, string UserEmail);

/// <summary>Provides the details of the player and the device that are attached to a support ticket.</summary>
public class BaseHelpDeskDataProvider : IHelpDeskDataProvider
{
    public virtual Dictionary<string, string> GetFields() => new()
    {
        ["User"] = SDK.GameServer.ExternalId,
        ["IDFV"] = Device.Id,
        ["Device"] = Device.Model,
        ["OS"] = Device.OsText,
        ["TimeZone"] = TimeZoneInfo.Local.DisplayName,
        ["IDFA"] = IDFAHelper.Get(),
        ["Screen"] = $"{Screen.Width}x{Screen.Height} {QRVScreen.dpi} dpi",
        ["Region"] = LanguageCode.Get(),
        ["Version"] = $"{App.Version} ({BuildNumber.GetBuildNumber()})",
        ["Language"] = Localization.Current.Name,
    };

    public virtual UserCredentials GetUserCredentials() => new("", "");
}
