namespace Corvantis.LiveOps;

/// <summary>The URL of the live-ops service for each environment.</summary>
public sealed class LiveOpsConfig : Asset
{
    public enum LiveOpsEnvironment { Production, Staging, Development }

    /// <summary>
    /// The key of the preference that overrides <see cref="environment"/>. The client keeps its URL until the next
    /// launch.
    /// </summary>
    public const string EnvironmentPrefsKey = "QRV_LiveOps_EnvironmentOverride";

    public string AppId = "zorvane";
    public LiveOpsEnvironment environment;
    public LiveOpsEnvironmentSettings productionSettings = new();
    public LiveOpsEnvironmentSettings stagingSettings = new();
    public LiveOpsEnvironmentSettings developmentSettings = new();

    public LiveOpsEnvironment Environment => (LiveOpsEnvironment)Prefs.GetInt(EnvironmentPrefsKey, (int)environment);

    /// <summary>The service's URL in the current environment; null if the environment is unknown.</summary>
    public string? LiveOpsUrl => Environment switch
    {
        LiveOpsEnvironment.Production => productionSettings.ServerUrl,
        LiveOpsEnvironment.Staging => stagingSettings.ServerUrl,
        LiveOpsEnvironment.Development => developmentSettings.ServerUrl,
        _ => null,
    };

    /// <summary>Points all environments to this service.</summary>
    public void UseServer(Uri server)
    {
        productionSettings.ServerUrl = server.AbsoluteUri;
        stagingSettings.ServerUrl = server.AbsoluteUri;
        developmentSettings.ServerUrl = server.AbsoluteUri;
    }

    public sealed class LiveOpsEnvironmentSettings
    {
        /// <summary>The service's URL, which may include a path. If it is empty, nothing is sent.</summary>
        public string ServerUrl = "";
    }
}
