namespace Zorvane.LiveOps;

/// <summary>Tells the live-ops service about the player.</summary>
public interface ILiveOpsAttributes
{
    void Init();
}

/// <summary>Stands in for the reports about the player to the live-ops service.</summary>
public sealed class LiveOpsAttributes : ILiveOpsAttributes
{
    public void Init() { }
}
