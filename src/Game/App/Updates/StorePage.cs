namespace Zorvane.Scripts.Managers;

public static class StorePage
{
    /// <summary>Whether this build has a store page. Buttons that lead there are hidden otherwise.</summary>
    public static bool Exists => StoreConfig.Instance.GetStoreUrl() != "";

    /// <summary>Opens the game's page in the store that this build is made for, if any.</summary>
    public static void OpenStorePage(this IUrlOpener openUrlHelper)
    {
        if (Exists) openUrlHelper.OpenUrl(StoreConfig.Instance.GetStoreUrl());
    }
}
