namespace Corvantis.Notifications;

/// <summary>Provides the categories that are defined as assets.</summary>
public sealed class NotificationDataAssetProvider(IReadOnlyList<NotificationDataAsset> localCategories)
{
    /// <summary>In the order of the assets; empty before <see cref="Initialize"/>.</summary>
    public IReadOnlyList<NotificationData> LocalCategoriesInfo { get; private set; } = [];

    /// <summary>Reads the assets. Call again when the language has changed.</summary>
    public void Initialize() => LocalCategoriesInfo = [.. localCategories.Select(static category => category.GetInfo())];

    /// <summary>Returns the first entry of this category, or an empty one if there is none.</summary>
    public NotificationData GetNotificationData(string category)
    {
        foreach (var known in LocalCategoriesInfo)
            if (known.CategoryIdentifier == category) return known;
        Log.Warning($"Trying to find category: {category} that doesn't exist in config");
        return default;
    }
}
