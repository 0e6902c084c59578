namespace Zorvane.Scripts.Screens;

/// <summary>Provides the images that a journey shows beside the path.</summary>
public interface IMapImagesTemplateProvider
{
    /// <summary>Returns the container of all images, or null if there are none.</summary>
    SceneObject? GetTemplate();
    int ImageCount { get; }
}

/// <inheritdoc/>
public sealed class MapImagesTemplateProvider(ProgressionEventsConfig? journey) : IMapImagesTemplateProvider
{
    public int ImageCount { get; } = journey?.GetParallaxImages().Count ?? 0;
    public SceneObject? GetTemplate() => journey?.GetParallaxImagesContainer();
}
