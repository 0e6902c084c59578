namespace Zorvane.Scripts.LevelEditor;

/// <summary>Performs the initialisation that the game itself does at launch.</summary>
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
