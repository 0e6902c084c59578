namespace Zorvane.LiveOps;

/// <summary>Shows the offers and news that the live-ops service sends.</summary>
public interface ILiveOpsCreativeManager
{
    IJob GetShowCreativeJob();
}

/// <summary>Stands in for the creatives: none is ever received.</summary>
public sealed class LiveOpsCreativeManager : ILiveOpsCreativeManager
{
    public IJob GetShowCreativeJob() => SimpleJob.Nothing;
}
