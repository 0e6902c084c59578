namespace Zorvane.Scripts.Helpers;

/// <summary>Opens web pages and mail links in the system's default apps. Rejects other URLs.</summary>
public sealed class OpenUrlHelper(IAppLifecycleAdsController? adverts = null) : IUrlOpener
{
    public void OpenUrl(string url)
    {
        if (WebLinks.Open(url)) adverts?.StartPlannedPause(isAutoReset: true);
        else ZorvaneLogger.LogError($"Failed to open '{url}'");
    }
}
