namespace Corvantis.HelpDesk;

/// <summary>Knows who writes to the support team.</summary>
public interface IHelpDeskDataProvider
{
    /// <summary>What goes with a ticket, by the names of its fields.</summary>
    Dictionary<string, string> GetFields();
    UserCredentials GetUserCredentials();
}

/// <summary>The name and address of a player; empty when he has to tell them himself.</summary>
public readonly record struct UserCredentials(string UserName, string UserEmail);

/// <summary>The facts about player and device that go with a support ticket.</summary>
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
