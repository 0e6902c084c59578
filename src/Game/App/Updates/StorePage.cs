namespace Zorvane.Scripts.Managers;

public static class StorePage
{
    /// <summary>Without one, nothing is to offer the way there.</summary>
    public static bool Exists => StoreConfig.Instance.GetStoreUrl() != "";

    /// <summary>Shows the game in the store that this build is for, if there is one.</summary>
    public static void OpenStorePage(this IUrlOpener openUrlHelper)
    {
        if (Exists) openUrlHelper.OpenUrl(StoreConfig.Instance.GetStoreUrl());
    }
}
