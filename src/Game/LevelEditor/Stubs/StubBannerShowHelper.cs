namespace Zorvane.Scripts.LevelEditor;

/// <summary>Shows no banners in test games.</summary>
public sealed class StubBannerShowHelper : IBannerShowHelper
{
    public bool CanShowBanner { get; set; }
    public void ShowBanner() { }
    public void HideBanner() { }
}
