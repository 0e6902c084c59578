namespace Corvantis.Notifications;

/// <summary>Knows the categories that are described as assets.</summary>
public sealed class NotificationDataAssetProvider(IReadOnlyList<NotificationDataAsset> localCategories)
{
    /// <summary>In the order of the assets; none before <see cref="Initialize"/>.</summary>
    public IReadOnlyList<NotificationData> LocalCategoriesInfo { get; private set; } = [];

    /// <summary>Reads the assets, again after a change of the language.</summary>
    public void Initialize() => LocalCategoriesInfo = [.. localCategories.Select(static category => category.GetInfo())];

    /// <summary>The first of this category; empty when there is none.</summary>
    public NotificationData GetNotificationData(string category)
    {
        foreach (var known in LocalCategoriesInfo)
            if (known.CategoryIdentifier == category) return known;
        Log.Warning($"Trying to find category: {category} that doesn't exist in config");
        return default;
    }
}
