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
    public MapProgressElementsController? progressLineElement;

    public SceneObject? surfacingPopupDecoration, surfacingPopupEndDecoration, surfacingPopupNotLongLeftDecoration;

    public MapProgressElementsController? LineController => progressLineElement;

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
        (string Part, object? Value)[] parts =
        [
            ("gemsConfig", gemsConfig), ("surfacingPopupDecoration", surfacingPopupDecoration),
            ("progressLineElement", progressLineElement),
            ("congratsElement", congratsElement), ("lastElement", lastElement), ("firstElement", firstElement), ("mapConfig", mapConfig),
            ("gameThemedBackground", gameThemedBackground),
        ];
        List<object> info = [.. parts.Where(static part => part.Value is null).Select(static part => $"{part.Part} is missing")];
        if (mapElements.Contains(null)) info.Add("mapElements has empty elements");
        if (gemsConfig is not null) info.Add(gemsConfig.AssetInfo());
        return info;
    }

    public bool IsValid() => gemsConfig?.IsValid() ?? false;
}
