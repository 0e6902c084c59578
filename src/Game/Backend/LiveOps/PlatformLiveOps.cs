namespace Zorvane.LiveOps;

/// <summary>The game's way to the SDK's live-ops client.</summary>
public sealed class PlatformLiveOps : ILiveOps
{
    public void Init(string installId) { }
}
