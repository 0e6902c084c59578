namespace Corvantis.LiveOps;

/// <summary>Which live-ops service the client talks to.</summary>
public sealed class LiveOpsConfig : Asset
{
    public enum LiveOpsEnvironment { Production, Staging, Development }

    /// <summary>Replaces the environment when it is set; read at the start of the program.</summary>
    public const string EnvironmentPrefsKey = "QRV_LiveOps_EnvironmentOverride";

    public string AppId = "zorvane";
    public LiveOpsEnvironment environment;
    public LiveOpsEnvironmentSettings productionSettings = new(), stagingSettings = new(), developmentSettings = new();

    public LiveOpsEnvironment Environment => (LiveOpsEnvironment)Prefs.GetInt(EnvironmentPrefsKey, (int)environment);

    /// <summary>Null for an environment that does not exist.</summary>
    public string? LiveOpsUrl => Environment switch
    {
        LiveOpsEnvironment.Production => productionSettings.ServerUrl,
        LiveOpsEnvironment.Staging => stagingSettings.ServerUrl,
        LiveOpsEnvironment.Development => developmentSettings.ServerUrl,
        _ => null,
    };

    /// <summary>Makes every environment the one service at this address.</summary>
    public void UseServer(Uri server) =>
        productionSettings.ServerUrl = stagingSettings.ServerUrl = developmentSettings.ServerUrl = server.AbsoluteUri;

    public sealed class LiveOpsEnvironmentSettings
    {
        /// <summary>Its path counts too; without an address nothing is sent.</summary>
        public string ServerUrl = "";
    }
}
