namespace Zorvane.Scripts.Missions;

/// <inheritdoc cref="IMissionsEntryPoint"/>
public sealed class MissionsEntryPoint(
    IRemoteConfig remoteConfig, IMissionsConfigLoader configLoader, IDebugMissionsConfigSwitch debugSwitch,
    LazyInject<MissionsManager> manager) : IMissionsEntryPoint, IGameServerInitCallHandler
{
    public bool MissionsEnabled => debugSwitch.UseDebugConfig || (MissionsEnabledInConfig && configLoader.Config.IsValid);

    /// <summary>Made when somebody needs it.</summary>
    public IMissionsManager Manager => manager.Value!;

    bool MissionsEnabledInConfig => debugSwitch.UseDebugConfig || remoteConfig.GetBool("missions_enabled");

    /// <summary>The missions come with every start-up call; until then the player has those of the last.</summary>
    public void InitCallCompleted(InitCallResponse response) => TaskExtensions.RunTask(async () =>
    {
        // The title waits for the journeys, and some missions can only be done on one.
        await SingleInstance<ProgressionEventManager>.Instance!.FetchingTask;
        await configLoader.FetchConfigsToCache(response);
        LoadMissionsFromCache();
    });

    public void LoadMissionsFromCache()
    {
        if (!MissionsEnabledInConfig) return;
        configLoader.LoadAllocationFromCache();
        if (configLoader.Config.IsValid) Manager.Refresh();
    }
}
