using System.Globalization;

namespace Corvantis.GameServer;

/// <summary>Collects the device and app details that the init call sends.</summary>
public partial class GameServer
{
    async Task<BaseInitCallRequest> CreateInitCallRequest(bool isInstall)
    {
        BaseInitCallRequest request = isInstall ? CreateInstallRequest() : new InitCallRequest { Token = Token() };
        var utcOffset = Time.Provider.LocalTimeZone.GetUtcOffset(Time.Utc);

        request.OperatingSystem = Device.OsText;
        request.LanguageCode = LanguageCode.Get();
        request.DeviceModel = Device.Model;
        request.AppVersion = App.Version;
        request.Screen = new() { Width = Screen.Width, Height = Screen.Height, Dpi = QRVScreen.dpi };
        request.UtcOffset = utcOffset.ToString("c", CultureInfo.InvariantCulture);
        request.SessionNumber = SDK.Stats.SessionCount;
        request.Attribution = new() { MediaSource = SDK.Attribution.MediaSource, Campaign = SDK.Attribution.Campaign };
        request.CustomAttributes = new(customAttributes);
        request.InstallMode = Device.Installer;
        request.BuildVariant = BuildVariant;

        // The init call must be sent even if the device cannot provide some of these details.
        Log.Guard(() => request.DeviceId = Device.Id);
        Log.Guard(() => request.InstalledApps = CrossPromoHelper.InstalledApps());
        Log.Guard(() => request.RamCapacity = MemoryPlugin.GetMemoryInfo().TotalMemoryMb);

        request.IDFA = await IDFAHelper.GetAsync();
        request.SetAppId = await SetAppIdPlugin.RequestSetAppId();
        return request;
    }

    InstallInitCallRequest CreateInstallRequest() => new()
    {
        AppId = Config!.AppId,
        InstallId = InstallId,
        ExternalId = ExternalId,
        InstallDate = SDK.Stats.InstallDate.ToString("O", CultureInfo.InvariantCulture),
    };
}
