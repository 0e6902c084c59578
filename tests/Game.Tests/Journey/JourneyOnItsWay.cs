/*
 * Brings a test to the point where a journey is active and its asset bundles are loaded. SetOut
 * starts the program first; SetOutFromHere is for one that already runs.
 */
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

    /// <summary>
    /// The order matters: the events must be fetched before one can become active, and only then
    /// are its pending bundles asked for.
    /// </summary>
    protected void SetOutFromHere()
    {
        Wait(Journey.FetchingTask);
        Journey.TrySetNewActiveEvent();
        foreach (var bundle in Journey.PendingEventAssets()) Wait(SDK.AssetBundles.LoadAssetBundle(bundle));
        Assert.True(Journey.IsEventActive());
    }

    /// <summary>
    /// Runs frames until the task ends, 300 at most, so a stuck task fails the assertion instead of
    /// hanging the test. A faulted or cancelled task fails too.
    /// </summary>
    protected void Wait(Task task)
    {
        for (var i = 0; i < 300 && !task.IsCompleted; i++) Host.Frame();
        Assert.True(task.IsCompletedSuccessfully);
    }
}
