namespace Zorvane.Scripts.Managers;

public static class StorePage
{
    /// <summary>Shows the game in the store that this build is for, if there is one.</summary>
    public static void OpenStorePage(this IUrlOpener openUrlHelper)
    {
        if (StoreConfig.Instance.GetStoreUrl() is { Length: > 0 } page) openUrlHelper.OpenUrl(page);
    }
}
