namespace Zorvane.LiveOps;

/// <summary>Shows creatives: popups sent by the live-ops service, such as offers.</summary>
public interface ILiveOpsCreativeManager
{
    /// <summary>
    /// Returns a job that shows the oldest pending creative, or a no-op job if none can be shown at the moment.
    /// </summary>
    IJob GetShowCreativeJob();
}

public sealed class LiveOpsCreativeManager(ILiveOps liveOps) : ILiveOpsCreativeManager
{
    /// <summary>
    /// Whether the game shows creatives automatically. Currently disabled: creatives are received but not shown.
    /// </summary>
    static readonly bool featureIsEnabled = false;

    public bool ShouldShowPopup =>
        featureIsEnabled
        && EconomyInitializeHelper.EconomyAvailable()
        && liveOps.InitializedTcs.IsCompletedSuccessfully;

    public IJob GetShowCreativeJob() =>
        ShouldShowPopup && liveOps.Creatives is [var creative, ..] ? new ShowCreativeJob(creative) : SimpleJob.Nothing;
}

/// <summary>A stub for the level editor. It only writes to the log.</summary>
public sealed class MockedLiveOpsCreativeManager : ILiveOpsCreativeManager
{
    public IJob GetShowCreativeJob() => new SimpleJob(static () =>
    {
        ZorvaneLogger.Log("Mocked show sales popup creative job", ZorvaneLogger.Context.LiveOps);
        return Task.CompletedTask;
    });
}
