namespace Zorvane.Game.Tests;

/// <summary>A player who has set out on the journey that is on, with all its pictures there.</summary>
public abstract class JourneyOnItsWay(Func<DateTimeOffset?, OffscreenHost>? createHost = null) : GameTest(createHost)
{
    protected static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;
    protected static ProgressionEventSaveData Save => Journey.GetActiveEventSaveData()!;

    protected void SetOut()
    {
        Program.Start();
        SetOutFromHere();
    }

    protected void SetOutFromHere()
    {
        Finish(Journey.FetchingTask);
        Journey.TrySetNewActiveEvent();
        foreach (var bundle in Journey.PendingEventAssets()) Finish(SDK.AssetBundles.LoadAssetBundle(bundle));
        Assert.True(Journey.IsEventActive());
    }
}
