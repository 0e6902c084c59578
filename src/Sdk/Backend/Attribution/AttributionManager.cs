/*
 * Connects the game to the attribution service and hands its answers on to the rest of the SDK.
 * Init loads the config, attaches the callbacks to a scene object and starts the service; the
 * events sent from here go to that same service. Conversion data comes back through
 * ConversionDataSuccess, which compares it with the stored source and campaign and, on a change,
 * makes the game server initialise again. The other two callbacks only raise their events.
 */
using System.Globalization;

namespace Corvantis;

/// <summary>Reports events to the attribution service, and the source of the install to the game server.</summary>
public partial class AttributionManager
{
    const string Tag = "[QRVSDK][AppsFlyer]";

    readonly AttributionJournal service = new();
    readonly PrefsValue<string> mediaSource = new("QRV_AppsFlyer_MediaSource", "");
    readonly PrefsValue<string> campaign = new("QRV_AppsFlyer_Campaign", "");
    readonly PrefsValue<bool> isConversionDataEventSent = new("QRV_AppsFlyer_ConversionEventSent", false);

    public string MediaSource => mediaSource.Value;
    public string Campaign => campaign.Value;

    // Raised with the data from the attribution service's callbacks.
    public event Action<IReadOnlyDictionary<string, object?>?>? OnConversionDataReceived;
    public event Action<IReadOnlyDictionary<string, object?>?>? OnAppOpenAttribution;
    public event Action<IReadOnlyDictionary<string, object?>?>? OnDeepLinkActivated;

    public virtual void Init()
    {
        // Without a config nothing below runs: the service is not started, and no callbacks,
        // opt-in event or uninstall token are set up.
        if (Resources.Load<AttributionConfig>("AppsFlyerConfig") is not { } config)
        {
            Logger.LogError($"{Tag} Failed to load AppsFlyerConfig");
            return;
        }

        var callbackObject = new SceneObject("AppsFlyerConversionDataHelper", SDK.SceneObject);
        var callbacks = callbackObject.Add<AttributionCallbackHelper>();
        // The handlers are assigned before Start receives the helper, so even an early callback
        // finds them.
        callbacks.ConversionDataSuccess = ConversionDataSuccess;
        callbacks.AppOpenAttribution = AppOpenAttribution;
        callbacks.DeepLinking = DeepLinking;

        var userId = SDK.GameServer.ExternalId;
        var secondsForConsent = SDK.RemoteConfig.GetIntWithExplicitDefaultValue("appsflyer_att_timeout", 60);
        service.Start(config, userId, secondsForConsent, callbacks);
        IDFAHelper.ForceRefreshed += () => SendEvent("user_att_opt_in");

        var push = SDK.PushNotifications;
        push.OnFinish(() =>
        {
            if (push.PushToken is { Length: > 0 } token) service.SetUninstallToken(token);
        });
    }

    public virtual void SendEvent(string name, IReadOnlyDictionary<string, string>? values = null) =>
        service.SendEvent(name, values ?? new Dictionary<string, string>());

    public void SendPurchaseEvent(string currencyIsoCode, decimal revenue, string? contentType)
    {
        // The invariant culture keeps the decimal point: 4.99 stays "4.99" where the device's
        // language would write "4,99".
        var values = new Dictionary<string, string>
        {
            ["af_currency"] = currencyIsoCode,
            ["af_revenue"] = revenue.ToString(CultureInfo.InvariantCulture),
        };
        if (!string.IsNullOrEmpty(contentType)) values["af_content_type"] = contentType;

        SendEvent("af_purchase", values);
    }

    /// <summary>
    /// Stores the install's media source and campaign. If they have changed, repeats the init call to report them to
    /// the server.
    /// </summary>
    public void ConversionDataSuccess(IReadOnlyDictionary<string, object?>? data)
    {
        var entries = data?.Select(static entry => $"{entry.Key} -> {entry.Value}\n");
        var description = entries is null ? "NULL" : string.Concat(entries);
        Logger.Log($"{Tag} ConversionDataSuccess\n{description}");
        if (data is null) return;

        var newSource = Text("media_source");
        var newCampaign = Text("campaign");
        if (!isConversionDataEventSent.Value)
        {
            // Set before logging, so an exception in LogEvent cannot cause a second send. Later
            // callbacks with different data do not send the event again.
            isConversionDataEventSent.Value = true;
            var payload = new Dictionary<string, object?>
            {
                ["source"] = newSource,
                ["campaign"] = newCampaign,
                ["site_id"] = Text("af_siteid"),
            };
            SDK.Analytics.LogEvent(AnalyticEvents.AppsFlyerConversionData, payload);
        }

        // Both stored values start as "", so data with neither key counts as unchanged and causes
        // no new init call.
        if (newSource != MediaSource || newCampaign != Campaign)
        {
            // Built before the assignments below, because it reads the old values.
            var sourceChange = $"\"{MediaSource}\" -> \"{newSource}\"";
            var campaignChange = $"\"{Campaign}\" -> \"{newCampaign}\"";
            Logger.Log($"{Tag} Attribution data changed {sourceChange}, {campaignChange}");

            mediaSource.Value = newSource;
            campaign.Value = newCampaign;
            SDK.GameServer.ForceReinit();
        }
        // Raised for all non-null data, changed or not, and after storing, so handlers that read
        // MediaSource or Campaign get the new values.
        OnConversionDataReceived.SafeInvoke(data);

        // A missing key or null value gives "", and the number 42 gives "42".
        string Text(string key) => Convert.ToString(data.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
    }

    /// <summary>
    /// Unlike ConversionDataSuccess, passes null data on to the handlers.
    /// </summary>
    public void AppOpenAttribution(IReadOnlyDictionary<string, object?>? data) => OnAppOpenAttribution.SafeInvoke(data);
    public void DeepLinking(IReadOnlyDictionary<string, object?>? data) => OnDeepLinkActivated.SafeInvoke(data);
}
