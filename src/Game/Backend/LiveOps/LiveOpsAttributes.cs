namespace Zorvane.LiveOps;

/// <summary>Stands in for the reports about the player to the live-ops service.</summary>
public sealed class LiveOpsAttributes : ILiveOpsAttributes
{
    public void Init() { }
}
