namespace Corvantis.GameServer;

/// <summary>Which server the client talks to.</summary>
public sealed class GameServerConfig : Asset
{
    public enum ServerEnvironment { Production, Staging, Development }

    /// <summary>Replaces the environment when it is set; read at the start of the program.</summary>
    public const string ServerEnvironmentPrefsKey = "QRV_GameServer_EnvironmentOverride";

    /// <summary>Counts where the environment has none.</summary>
    public string appId = "zorvane";
    public ServerEnvironment environment;
    public ServerEnvironmentSettings productionEnvironment = new(), stagingEnvironment = new(), developmentEnvironment = new();

    public ServerEnvironment Environment => (ServerEnvironment)Prefs.GetInt(ServerEnvironmentPrefsKey, (int)environment);

    /// <summary>Null for an environment that does not exist.</summary>
    public ServerEnvironmentSettings? EnvironmentSettings => Environment switch
    {
        ServerEnvironment.Production => productionEnvironment,
        ServerEnvironment.Staging => stagingEnvironment,
        ServerEnvironment.Development => developmentEnvironment,
        _ => null,
    };

    public string AppId => EnvironmentSettings is { AppId: not (null or "") and var own } ? own : appId;
    public string? ServerUrl => EnvironmentSettings?.ServerUrl;
    public string? SignatureKey => EnvironmentSettings?.SignatureKey;
    public string? ProductionUrl => productionEnvironment?.ServerUrl;
    public string? StagingUrl => stagingEnvironment?.ServerUrl;
    public string? DevelopmentUrl => developmentEnvironment?.ServerUrl;

    /// <summary>Makes every environment the one server at this address, behind which paths are put as they are.</summary>
    public void UseServer(Uri server) =>
        productionEnvironment.ServerUrl = stagingEnvironment.ServerUrl = developmentEnvironment.ServerUrl = server.AbsoluteUri.TrimEnd('/');

    public sealed class ServerEnvironmentSettings
    {
        public string? AppId;
        public string? ServerUrl;
        /// <summary>A secret shared with the server, so it comes from the environment of the program and never from its code.</summary>
        public string? SignatureKey = System.Environment.GetEnvironmentVariable("ZORVANE_SIGNATURE_KEY");
    }
}
