namespace Zorvane.Scripts.LevelEditor;

/// <summary>Initialises the services that test games need. Marks the onboarding tutorial as completed, so that it does not start.</summary>
public sealed class ZorvaneGameEnvironmentInitializer(
    GemsConfig gemsConfig, TileCreator tileCreator, EconomyManager economy, EconomyInitializeHelper economySwitch, IAdManager ads)
    : IInitializable
{
    public void Initialize()
    {
        tileCreator.Initialize(gemsConfig, collectionObjective: null, collectionEventsAssets: null, collectionProgressView: null);
        TilesConfig.Initialize();
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        SingleInstance<EconomyManager>.Instance = economy;
        SingleInstance<EconomyInitializeHelper>.Instance = economySwitch;
        ZorvaneAdManager.Instance = ads;
    }
}
