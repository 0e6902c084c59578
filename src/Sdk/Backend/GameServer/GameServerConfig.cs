namespace Corvantis.GameServer;

/// <summary>The game server's URL and credentials for each environment.</summary>
public sealed class GameServerConfig : Asset
{
    public enum ServerEnvironment { Production, Staging, Development }

    /// <summary>The key of the preference that overrides <see cref="environment"/>.</summary>
    public const string ServerEnvironmentPrefsKey = "QRV_GameServer_EnvironmentOverride";

    /// <summary>The app id used in environments that do not specify their own.</summary>
    public string appId = "zorvane";
    public ServerEnvironment environment = ServerEnvironment.Staging;
    public ServerEnvironmentSettings productionEnvironment = new();
    public ServerEnvironmentSettings stagingEnvironment = new();
    public ServerEnvironmentSettings developmentEnvironment = new();

    public ServerEnvironment Environment =>
        (ServerEnvironment)Prefs.GetInt(ServerEnvironmentPrefsKey, (int)environment);

    /// <summary>The settings of the current environment; null if the environment is unknown.</summary>
    public ServerEnvironmentSettings? EnvironmentSettings => Environment switch
    {
        ServerEnvironment.Production => productionEnvironment,
        ServerEnvironment.Staging => stagingEnvironment,
        ServerEnvironment.Development => developmentEnvironment,
        _ => null,
    };

    public string AppId
    {
        get
        {
            var ownAppId = EnvironmentSettings?.AppId;
            return string.IsNullOrEmpty(ownAppId) ? appId : ownAppId;
        }
    }

    public string? ServerUrl => EnvironmentSettings?.ServerUrl;
    public string? SignatureKey => EnvironmentSettings?.SignatureKey;
    public string? ProductionUrl => productionEnvironment?.ServerUrl;
    public string? StagingUrl => stagingEnvironment?.ServerUrl;
    public string? DevelopmentUrl => developmentEnvironment?.ServerUrl;

    /// <summary>
    /// Points all environments to this server. Trailing slashes are removed, because callers append paths that begin
    /// with one.
    /// </summary>
    public void UseServer(Uri server)
    {
        var url = server.AbsoluteUri.TrimEnd('/');
        productionEnvironment.ServerUrl = url;
        stagingEnvironment.ServerUrl = url;
        developmentEnvironment.ServerUrl = url;
    }

    public sealed class ServerEnvironmentSettings
    {
        public string? AppId;
        public string? ServerUrl;
        /// <summary>
        /// A secret shared with the server, so it is read from an environment variable and never part of the code.
        /// </summary>
        public string? SignatureKey = System.Environment.GetEnvironmentVariable("ZORVANE_SIGNATURE_KEY");
    }
}
