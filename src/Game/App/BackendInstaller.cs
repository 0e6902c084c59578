/*
 * Registers the resources of the backend area and binds its services in the container.
 * RegisterResources mostly hands over factories and build methods under string names.
 * InstallBindings maps interfaces to the classes that serve them, takes some services ready-made
 * from static instances, and uses BindSavedValue for histories that are kept in storage.
 */
using Corvantis.LiveOps;
using Zorvane.Analytics;

namespace Zorvane.Scripts.Installers;

/// <summary>
/// Installs services related to the backend, such as analytics and the clients for the game server and live ops.
/// </summary>
public sealed class BackendInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        // Unlike the registrations below, this reads Texts/Offers at once. The file has to be
        // present, because the MemoryStream constructor throws on null.
        LoadTexts("Offers");

        Resources.Register("GameServerConfig", static () => new GameServerConfig
        {
            environment = GameServerConfig.ServerEnvironment.Production,
        });
        Resources.Register("AppsFlyerConfig", static () => new AttributionConfig());
        Resources.Register("SupportConfig", static () => new SupportConfig());
        Resources.Register("QRVLiveOpsConfig", static () => new LiveOpsConfig());

        Bundle.Register("creative_popup", CreativePopup.Build);
        // The class name doubles as the template name, so renaming the class also changes the
        // registered name.
        Templates.Register<LiveOpsCreativeScreen>(nameof(LiveOpsCreativeScreen), LiveOpsCreativeScreen.Build);
        DebugNavigationOpenScreen.BindScreen<LiveOpsCreativeScreen, LiveOpsCreativeScreenIntent>(
            DebugCreative.GetIntent, animated: true);
    }

    public override void InstallBindings()
    {
        Container.DeclareSignal<PlatformLiveOpsSetSignal>();

        Container.Bind<IAnalytics>().FromMethod(static _ => ZorvaneAnalytics.Instance).AsSingle();
        // The factory resolves IDailyStorageContainer from the same container, so this needs a
        // binding for it. The counter's data starts at 0 when nothing else is stored.
        Container.Bind<ISavedValue<SessionOfTheDayCounter.Data>>()
            .FromMethod(static request => new StorageValue<SessionOfTheDayCounter.Data>(
                request.Container.Resolve<IDailyStorageContainer>(), "session_of_the_day_counter", new(0)))
            .AtStart();
        Container.Bind<SessionOfTheDayCounter>().AtStart();
        Container.Bind<GameModeSessionCounter>().AsSingle();
        Container.Bind<PercentilesManager>().AsSingle();

        // Taken from SDK instead of constructed here, so injected code reaches the game server
        // that ZorvaneConfig also uses through SDK.GameServer.
        Container.Bind<GameServer>().FromMethod(static _ => SDK.GameServer).AsSingle();
        Container.Bind<IPushNotifications>().FromMethod(static _ => SDK.PushNotifications).AsSingle();

        Container.Bind<ILiveOps>().To<PlatformLiveOps>().AsSingle();
        Container.BindInterfaces<ZorvaneLiveOpsProcessDelegate>().AtStart();
        Container.Bind<ILiveOpsAttributes>().To<LiveOpsAttributes>().AsSingle();
        Container.Bind<ILiveOpsPowerupAttributes>().To<LiveOpsPowerupAttributes>().AsSingle();
        Container.Bind<ILiveOpsShopAttributes>().To<LiveOpsShopAttributes>().AsSingle();
        Container.BindInterfaces<LossesHistoryUpdater>().AtStart();
        Container.Bind<ILiveOpsShopClosedTriggerController>().To<LiveOpsShopClosedTriggerController>().AsSingle();
        Container.Bind<ILiveOpsPowerupPurchaseClosedTriggerController>()
            .To<LiveOpsPowerupPurchaseClosedTriggerController>()
            .AsSingle();

        // The string is the storage key: changing it detaches the value already saved under the
        // old one. Each history needs its own type, since ISavedValue of that type is what
        // consumers ask for.
        BindSavedValue<InterstitialHistory>("InterstitialHistory");
        BindSavedValue<LiveOpsPowerupAttributes.PowerupHistory>("LiveOpsPowerupAttributesHistory");
        BindSavedValue<LiveOpsShopAttributes.ShopHistory>("LiveOpsShopAttributesHistory");
        BindSavedValue<ConsecutiveLossesHistory>("ConsecutiveLossesHistory");

        Container.Bind<ILiveOpsCreativeManager>().To<LiveOpsCreativeManager>().AsSingle();
    }

    /// <summary>Binds a value that is stored in <see cref="SimpleStorage"/>.</summary>
    void BindSavedValue<T>(string key) where T : class, new() =>
        Container.Bind<ISavedValue<T>>().FromInstance(new SimpleStorageSavedValue<T>(key, new()));
}
