namespace Zorvane.Scripts.Helpers;

/// <summary>Opens web pages and mail links in the system's default apps. Rejects other URLs.</summary>
public sealed class OpenUrlHelper(IAppLifecycleAdsController? adverts = null) : IUrlOpener
{
    public void OpenUrl(string url)
    {
        var wasOpened = WebLinks.Open(url);
        if (wasOpened) adverts?.StartPlannedPause(isAutoReset: true);
        else ZorvaneLogger.LogError($"Failed to open '{url}'");
    }
}
