/*
 * Publishes injected services through static instances, for game code that reads them there
 * instead of having them injected. It has to run before the first test game starts.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Initialises services that test games need, and marks the onboarding tutorial as completed.</summary>
public sealed class ZorvaneGameEnvironmentInitializer(
    GemsConfig gemsConfig,
    TileCreator tileCreator,
    EconomyManager economy,
    EconomyInitializeHelper economySwitch,
    IAdManager ads)
    : IInitializable
{
    public void Initialize()
    {
        // Test games have no collection events, so the three collection arguments stay null.
        tileCreator.Initialize(
            gemsConfig,
            collectionObjective: null,
            collectionEventsAssets: null,
            collectionProgressView: null);
        TilesConfig.Initialize();

        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        SingleInstance<EconomyManager>.Instance = economy;
        SingleInstance<EconomyInitializeHelper>.Instance = economySwitch;
        ZorvaneAdManager.Instance = ads;
    }
}
