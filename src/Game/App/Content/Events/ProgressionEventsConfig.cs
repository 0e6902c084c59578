using ImageParallax = Zorvane.BundleObject.ImageParallax;

namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>The visual assets of a journey, such as its gems, game background and popup decorations.</summary>
public sealed class ProgressionEventsConfig : Asset, IAssetBuildReport
{
    public GemsConfig? gemsConfig;
    public SceneObject? gameThemedBackground;
    public ProgressionEventMapConfig? mapConfig;

    public SceneObject? firstElement;
    public SceneObject? lastElement;
    /// <summary>
    /// The elements for all levels but the first and the last, repeated in order by <see cref="GetElementTemplate"/>.
    /// </summary>
    public SceneObject?[] mapElements = [];
    /// <summary>
    /// Provides the garland's texture and the sparks' colour for the end of the map, which follows the last level.
    /// </summary>
    public SceneObject? congratsElement;
    /// <summary>
    /// The map's progress line. If it is not set, <see cref="mapProgressElements"/> is used instead.
    /// </summary>
    public MapProgressElementsController? progressLineElement;
    public MapProgressElementsController? mapProgressElements;

    public SceneObject? surfacingPopupDecoration;
    public SceneObject? surfacingPopupEndDecoration;
    public SceneObject? surfacingPopupNotLongLeftDecoration;

    public MapProgressElementsController? LineController => progressLineElement ?? mapProgressElements;

    /// <summary>
    /// Returns the journey's own template for a level's map element, or null if there is none. The map does not use it,
    /// but always shows built-in elements.
    /// </summary>
    /// <param name="index">The zero-based index of the level.</param>
    public SceneObject? GetElementTemplate(int index, int totalCount)
    {
        if (index == 0) return firstElement;
        if (index == totalCount - 1) return lastElement;
        return mapElements.Length > 0 ? mapElements[index % mapElements.Length] : null;
    }

    public IReadOnlyList<ImageParallax> GetParallaxImages() => firstElement?.GetAllInChildren<ImageParallax>() ?? [];

    /// <summary>Returns the parent object of the first element's parallax images.</summary>
    public SceneObject? GetParallaxImagesContainer() => firstElement?.GetInChildren<ImageParallax>()?.Object.Parent;

    /// <summary>
    /// Lists the main assets that are missing from this config, followed by the gems config's own report.
    /// </summary>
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
