namespace Zorvane.Scripts.Missions;

/// <inheritdoc cref="IMissionsEntryPoint"/>
public sealed class MissionsEntryPoint(
    IRemoteConfig remoteConfig, IMissionsConfigLoader configLoader, IDebugMissionsConfigSwitch debugSwitch,
    LazyInject<MissionsManager> manager) : IMissionsEntryPoint, IGameServerInitCallHandler
{
    public bool MissionsEnabled => debugSwitch.UseDebugConfig || (MissionsEnabledInConfig && configLoader.Config.IsValid);

    /// <summary>Created when first used.</summary>
    public IMissionsManager Manager => manager.Value!;

    bool MissionsEnabledInConfig => debugSwitch.UseDebugConfig || remoteConfig.GetBool("missions_enabled");

    /// <summary>Loads the missions after each init call. Until then, the player has those of the previous one.</summary>
    public void InitCallCompleted(InitCallResponse response) => TaskExtensions.RunTask(async () =>
    {
        // Journeys are fetched first, because the title screen waits for them and some missions require one.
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
