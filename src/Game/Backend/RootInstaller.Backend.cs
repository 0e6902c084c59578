/*
 * Ties the backend's interfaces to the classes that serve them, in one container. Analytics, the
 * game server and push notifications wrap or pass on what SDK holds, while the live-ops types are
 * bound to classes of their own.
 */
using Zorvane.Analytics;

public sealed partial class RootInstaller
{
    void BindBackend()
    {
        Container.Bind<IAnalytics>().FromMethod(static _ => new ZorvaneAnalytics(SDK.Analytics)).AsSingle();
        Container.Bind<ISavedValue<SessionOfTheDayCounter.Data>>()
            .FromMethod(static request => new StorageValue<SessionOfTheDayCounter.Data>(
                request.Container.Resolve<IDailyStorageContainer>(), "session_of_the_day_counter", new(0)))
            .AtStart();
        // It subscribes to SessionStarted in its constructor, so a session that begins before it
        // is built is not counted.
        Container.Bind<SessionOfTheDayCounter>().AtStart();
        Container.Bind<GameModeSessionCounter>().AsSingle();
        Container.Bind<GameServer>().FromMethod(static _ => SDK.GameServer).AsSingle();
        Container.Bind<IPushNotifications>().FromMethod(static _ => SDK.PushNotifications).AsSingle();
        Container.Bind<ILiveOps>().To<PlatformLiveOps>().AsSingle();
        Container.Bind<ILiveOpsAttributes>().To<LiveOpsAttributes>().AsSingle();
        Container.Bind<ILiveOpsCreativeManager>().To<LiveOpsCreativeManager>().AsSingle();
    }
}
