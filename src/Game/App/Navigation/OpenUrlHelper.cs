namespace Zorvane.Scripts.Helpers;

/// <summary>Opens pages in the system's browser, and nothing that is no page.</summary>
public sealed class OpenUrlHelper(IAppLifecycleAdsController? adverts = null) : IUrlOpener
{
    public void OpenUrl(string url)
    {
        if (WebLinks.Open(url)) adverts?.StartPlannedPause(isAutoReset: true);
        else ZorvaneLogger.LogError($"'{url}' cannot be opened");
    }
}
