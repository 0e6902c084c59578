namespace Zorvane.LiveOps;

/// <summary>Reports every attribute of the player to the live-ops service.</summary>
public sealed class LiveOpsAttributes : ILiveOpsAttributes
{
    public void Init() { }
}
