using ImageParallax = Zorvane.BundleObject.ImageParallax;

namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The look of a journey: its gems, its background behind games, the pieces of its map, and what decorates its popups.</summary>
public sealed class ProgressionEventsConfig : Asset, IAssetBuildReport
{
    public GemsConfig? gemsConfig;
    public SceneObject? gameThemedBackground;
    public ProgressionEventMapConfig? mapConfig;

    public SceneObject? firstElement, lastElement;
    /// <summary>Between the first and the last, in turn.</summary>
    public SceneObject?[] mapElements = [];
    /// <summary>Follows the last level.</summary>
    public SceneObject? congratsElement;
    /// <summary>The way over the map; bundles of older kinds have the second one.</summary>
    public MapProgressElementsController? progressLineElement, mapProgressElements;

    public SceneObject? surfacingPopupDecoration, surfacingPopupEndDecoration, surfacingPopupNotLongLeftDecoration;

    public MapProgressElementsController? LineController => progressLineElement ?? mapProgressElements;

    /// <summary>The piece of a level, counted from 0; null where the journey has none.</summary>
    public SceneObject? GetElementTemplate(int index, int totalCount) =>
        index == 0 ? firstElement
        : index == totalCount - 1 ? lastElement
        : mapElements.Length > 0 ? mapElements[index % mapElements.Length]
        : null;

    public IReadOnlyList<ImageParallax> GetParallaxImages() => firstElement?.GetAllInChildren<ImageParallax>() ?? [];

    /// <summary>What holds the images of the first piece.</summary>
    public SceneObject? GetParallaxImagesContainer() => firstElement?.GetInChildren<ImageParallax>()?.Object.Parent;

    /// <summary>What is missing, and what the gems tell.</summary>
    public object AssetInfo()
    {
        List<object> info = [];
        Check(gemsConfig, "gemsConfig");
        Check(mapProgressElements, "mapProgressElements");
        Check(surfacingPopupDecoration, "surfacingPopupDecoration");
        Check(progressLineElement, "progressLineElement");
        Check(congratsElement, "congratsElement");
        if (mapElements.Contains(null)) info.Add("mapElements has empty elements");
        Check(lastElement, "lastElement");
        Check(firstElement, "firstElement");
        Check(mapConfig, "mapConfig");
        Check(gameThemedBackground, "gameThemedBackground");
        if (gemsConfig is not null) info.Add(gemsConfig.AssetInfo());
        return info;

        void Check(object? part, string name)
        {
            if (part is null) info.Add($"{name} is missing");
        }
    }

    public bool IsValid() => gemsConfig?.IsValid() ?? false;
}
