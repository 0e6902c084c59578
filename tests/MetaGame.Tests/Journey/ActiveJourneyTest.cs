using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests with an active journey whose assets are downloaded.</summary>
public abstract class ActiveJourneyTest(Func<DateTimeOffset?, OffscreenHost>? createHost = null) : GameTest(createHost)
{
    protected static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;
    protected static ProgressionEventSaveData Save => Journey.GetActiveEventSaveData()!;

    protected void StartJourney()
    {
        Program.Start();
        ActivateJourney();
    }

    protected void ActivateJourney()
    {
        Finish(Journey.FetchingTask);
        Journey.TrySetNewActiveEvent();
        foreach (var bundle in Journey.PendingEventAssets()) Finish(SDK.AssetBundles.LoadAssetBundle(bundle));
        Assert.True(Journey.IsEventActive());
    }

    /// <summary>
    /// Simulates a server that no longer offers any asset bundles. The game then deletes those it does not need.
    /// </summary>
    protected static void DelistBundles()
    {
        var response = new JObject { ["asset_bundle_config"] = new JObject() };
        SDK.AssetBundles.HandleInitCall(response.ToObject<InitCallResponse>()!);
    }
}
