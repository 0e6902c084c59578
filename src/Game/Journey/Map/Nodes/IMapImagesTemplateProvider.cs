namespace Zorvane.Scripts.Screens;

/// <summary>Knows what grows beside the way of a journey.</summary>
public interface IMapImagesTemplateProvider
{
    /// <summary>Holds all images, of which one shows; null without any.</summary>
    SceneObject? GetTemplate();
    int ImageCount { get; }
}

/// <inheritdoc/>
public sealed class MapImagesTemplateProvider(ProgressionEventsConfig? journey) : IMapImagesTemplateProvider
{
    public int ImageCount { get; } = journey?.GetParallaxImages().Count ?? 0;
    public SceneObject? GetTemplate() => journey?.GetParallaxImagesContainer();
}
