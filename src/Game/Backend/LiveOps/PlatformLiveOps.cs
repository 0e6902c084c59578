namespace Zorvane.LiveOps;

/// <summary>Stands in for the live-ops client: no offer, event or news ever comes.</summary>
public sealed class PlatformLiveOps : ILiveOps
{
    public void Init(string installId) { }
}
