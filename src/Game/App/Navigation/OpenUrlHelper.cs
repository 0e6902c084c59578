namespace Zorvane.Scripts.Helpers;

/// <summary>Opens web pages and mail links with the system. Other URLs are rejected.</summary>
public sealed class OpenUrlHelper(IAppLifecycleAdsController? adverts = null) : IUrlOpener
{
    public void OpenUrl(string url)
    {
        if (WebLinks.Open(url)) adverts?.StartPlannedPause(isAutoReset: true);
        else ZorvaneLogger.LogError($"Failed to open '{url}'");
    }
}
