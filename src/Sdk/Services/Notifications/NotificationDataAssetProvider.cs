namespace Corvantis.Notifications;

/// <summary>Provides the categories that are defined as assets.</summary>
public sealed class NotificationDataAssetProvider(IReadOnlyList<NotificationDataAsset> localCategories)
{
    /// <summary>The categories in the order of the assets; empty until <see cref="Initialize"/> is called.</summary>
    public IReadOnlyList<NotificationData> LocalCategoriesInfo { get; private set; } = [];

    /// <summary>Reads the assets. Must be called again when the language changes.</summary>
    public void Initialize() =>
        LocalCategoriesInfo = [.. localCategories.Select(static category => category.GetInfo())];

    /// <summary>Returns the first entry of this category, or an empty one if there is none.</summary>
    public NotificationData GetNotificationData(string category)
    {
        foreach (var entry in LocalCategoriesInfo)
        {
            if (entry.CategoryIdentifier == category) return entry;
        }

        Log.Warning($"Trying to find category: {category} that doesn't exist in config");
        return default;
    }
}
