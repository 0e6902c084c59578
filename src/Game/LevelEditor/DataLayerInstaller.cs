using static Corvantis.GameServer.GameServerConfig;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>
/// Installs the services that load and save the editor's levels, either on the game server or in local files.
/// </summary>
/// <param name="token">The token for the game server, if it is already known.</param>
public sealed class DataLayerInstaller(string? token = null) : Installer
{
    const string LevelsFolder = "LevelEditorData";
    const string CredentialsFile = "credentials";

    static DataLayerInstaller() => Statics.OnReset(static () => UseRemoteEnvironment = true);

    /// <summary>Whether the levels are stored on the game server. Only read when the editor starts.</summary>
    public static bool UseRemoteEnvironment { get; set; } = true;

    public override void InstallBindings()
    {
        Container.BindInterfaces<DataTransferLayerController>().AsSingle();
        BindTokenStorages(ServerEnvironment.Production, ServerEnvironment.Staging);
        Container.BindInterfaces<BankSelectorPopup>().AsSingle();
        Container.BindInterfaces<ErrorDebugDialog>().AsSingle();
        Container.BindInterfaces<RemoteDataService>().AsSingle();
        Container.BindInterfaces<ZorvaneGameConfigService>().AsSingle();
        Container.BindInterfaces<FigureSetConfigsService>().AsSingle();

        if (UseRemoteEnvironment) BindRemote();
        else BindLocal();
        Container.BindInterfaces<LightweightClient>().AsSingle();

        // Keep the levels separate from the player's documents, because testers delete and replace those.
        var levelsPath = Path.Combine(Folders.Root, LevelsFolder);
        Container.BindInterfaces<LevelEditorDataStorage>().With(levelsPath).AsSingle();
        Container.Bind<GameServerConfig>()
            .FromMethod(static _ => Resources.Load<GameServerConfig>("GameServerConfig"))
            .AsSingle();
    }

    void BindTokenStorages(params ReadOnlySpan<ServerEnvironment> environments)
    {
        var credentials = new CredentialFile(Path.Combine(Folders.Root, CredentialsFile));
        foreach (var environment in environments)
        {
            Container.Bind<ITokenStorage>().FromInstance(new TokenStoragePrefs(environment, credentials));
        }
    }

    void BindRemote()
    {
        Container.BindInterfaces<RemoteConfigsAPI>().AsSingle();

        if (token is null) Container.BindInterfaces<TokenProviderWithDialog>().AsSingle();
        else Container.BindInterfaces<LocalTokenProvider>().With(token).AsSingle();

        Container.BindInterfaces<LevelSelectorPopup>().AsSingle();
        Container.BindInterfacesAndSelf<RemoteBankAPI>().AsSingle();
        Container.BindInterfaces<RemoteLevelsAPI>().AsSingle();
    }

    void BindLocal()
    {
        Container.BindInterfaces<LocalConfigsAPI>().AsSingle();
        Container.BindInterfaces<LocalTokenProvider>().AsSingle();
        Container.BindInterfaces<LocalLevelSelector>().AsSingle();
        Container.BindInterfacesAndSelf<LocalBanksAPI>().AsSingle();
        Container.BindInterfaces<LocalLevelsAPI>().AsSingle();
    }
}
