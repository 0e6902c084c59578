using Newtonsoft.Json;

namespace Corvantis;

/// <summary>Detects which of the publisher's other apps are installed on this device.</summary>
public static class CrossPromoHelper
{
    public static IReadOnlyList<App> Apps()
    {
        if (Resources.Text("CrossPromoApps") is not { } json) return [];
        return JSON.Deserialize<App[]>(json) ?? [];
    }

    /// <summary>
    /// Returns the bundle ids of the apps that are installed. Always empty on desktop systems, see
    /// <see cref="CrossPromoAppCheck"/>.
    /// </summary>
    public static List<string> InstalledApps()
    {
        var installed = new List<string>();
        foreach (var app in Apps())
        {
            var isInstalled = CrossPromoAppCheck.CheckIfInstalled(app.BundleId, app.UrlScheme + "://");
            var description = $"(\"{app.BundleId}\", \"{app.UrlScheme}\")";
            Logger.Log($"[QRVSDK][CrossPromo] Checking if app installed {description} -> {isInstalled}");
            if (isInstalled) installed.Add(app.BundleId);
        }
        return installed;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public sealed class App
    {
        [JsonProperty("bundle_id")] public string BundleId { get; set; } = "";
        [JsonProperty("url_scheme")] public string UrlScheme { get; set; } = "";
    }
}
