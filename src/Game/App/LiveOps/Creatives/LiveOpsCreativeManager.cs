namespace Zorvane.LiveOps;

/// <summary>Shows the offers and news that the live-ops service sends.</summary>
public interface ILiveOpsCreativeManager
{
    /// <summary>Shows the creative that waits longest. Whether there is one is decided now, not when the job's turn comes.</summary>
    IJob GetShowCreativeJob();
}

public sealed class LiveOpsCreativeManager(ILiveOps liveOps) : ILiveOpsCreativeManager
{
    /// <summary>The game receives creatives, and shows none by itself yet.</summary>
    static readonly bool featureIsEnabled = false;

    public bool ShouldShowPopup =>
        featureIsEnabled && EconomyInitializeHelper.EconomyAvailable() && liveOps.InitializedTcs.IsCompletedSuccessfully;

    public IJob GetShowCreativeJob() =>
        ShouldShowPopup && liveOps.Creatives is [var creative, ..] ? new ShowCreativeJob(creative) : SimpleJob.Nothing;
}

/// <summary>Takes the place where no live-ops client runs.</summary>
public sealed class MockedLiveOpsCreativeManager : ILiveOpsCreativeManager
{
    public IJob GetShowCreativeJob() => new SimpleJob(static () =>
    {
        ZorvaneLogger.Log("Mocked show sales popup creative job", ZorvaneLogger.Context.LiveOps);
        return Task.CompletedTask;
    });
}
