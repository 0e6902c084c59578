namespace Zorvane.LiveOps;

/// <summary>The live-ops service: offers, events and creatives.</summary>
public interface ILiveOps
{
    void Init(string installId);
}

/// <summary>Tells the live-ops service about the player.</summary>
public interface ILiveOpsAttributes
{
    void Init();
}
