namespace Zorvane.Scripts.LevelEditor;

/// <summary>Leaves test games without a banner.</summary>
public sealed class StubBannerShowHelper : IBannerShowHelper
{
    public bool CanShowBanner { get; set; }
    public void ShowBanner() { }
    public void HideBanner() { }
}
