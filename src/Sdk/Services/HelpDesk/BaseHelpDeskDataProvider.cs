namespace Corvantis.HelpDesk;

/// <summary>Provides the data for support tickets.</summary>
public interface IHelpDeskDataProvider
{
    /// <summary>Returns the data to attach to a ticket, by field name.</summary>
    Dictionary<string, string> GetFields();
    UserCredentials GetUserCredentials();
}

/// <summary>The player's name and email address; empty if unknown.</summary>
public readonly record struct UserCredentials(string UserName, string UserEmail);

/// <summary>Provides details of the player and the device for support tickets and emails.</summary>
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
