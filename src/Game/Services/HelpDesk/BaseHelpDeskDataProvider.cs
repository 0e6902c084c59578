using System.Globalization;
using Zorvane.Engine;

namespace Corvantis.HelpDesk;

/// <summary>The facts about player and device that go with a support ticket.</summary>
public class BaseHelpDeskDataProvider
{
    public virtual Dictionary<string, string> GetFields() => new()
    {
        ["User"] = SDK.GameServer.ExternalId,
        ["IDFV"] = Device.Id,
        ["Device"] = Device.Model,
        ["OS"] = Device.OsText,
        ["TimeZone"] = TimeZoneInfo.Local.Id,
        ["Region"] = RegionInfo.CurrentRegion.Name,
        ["Version"] = $"{App.Version} ({BuildNumber.GetBuildNumber()})",
    };
}
