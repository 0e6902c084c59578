namespace Zorvane.Scripts.Missions;

/// <inheritdoc cref="IMissionsEntryPoint"/>
public sealed class MissionsEntryPoint(
    IRemoteConfig remoteConfig,
    IMissionsConfigLoader configLoader,
    IDebugMissionsConfigSwitch debugSwitch,
    LazyInject<MissionsManager> manager) : IMissionsEntryPoint, IGameServerInitCallHandler
{
    public bool MissionsEnabled =>
        debugSwitch.UseDebugConfig || (MissionsEnabledInConfig && configLoader.Config.IsValid);

    public IMissionsManager Manager => manager.Value!;

    bool MissionsEnabledInConfig => debugSwitch.UseDebugConfig || remoteConfig.GetBool("missions_enabled");

    /// <summary>
    /// Loads the missions after each init call. Until then, the missions from the previous call are used.
    /// </summary>
    public void InitCallCompleted(InitCallResponse response) => TaskExtensions.RunTask(async () =>
    {
        // Wait for the journeys first, because some missions require a journey.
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
