namespace Zorvane.LiveOps;

/// <summary>The live-ops service: offers, events and creatives.</summary>
public interface ILiveOps
{
    void Init(string installId);
}
