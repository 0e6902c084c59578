namespace Zorvane.Scripts.Managers;

public static class StorePage
{
    /// <summary>Whether this build has a store page. If not, the update buttons are hidden.</summary>
    public static bool Exists => StoreConfig.Instance.GetStoreUrl() != "";

    /// <summary>Opens the game's page in the store that this build targets, if any.</summary>
    public static void OpenStorePage(this IUrlOpener openUrlHelper)
    {
        if (Exists) openUrlHelper.OpenUrl(StoreConfig.Instance.GetStoreUrl());
    }
}
