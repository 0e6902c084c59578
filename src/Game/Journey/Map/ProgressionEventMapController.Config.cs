/*
 * Carries what ProgressionEventMapController needs to fill its pools and place elements; the
 * controller keeps it for its whole life.
 */
namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventMapController
{
    /// <summary>The dependencies and settings for building a journey's map.</summary>
    public sealed record MapControllerConfigProvider
    {
        public required int EventId { get; init; }
        public required int MinLevelNumber { get; init; }
        /// <summary>
        /// Leave out the end of the path, because the controller adds one for it: with 30 levels,
        /// the end is number 31.
        /// </summary>
        public required int MaxLevelNumber { get; init; }
        public required ProgressionEventMapView MapView { get; init; }
        public required IMapViewInfoProvider MapViewInfoProvider { get; init; }
        public required IMapNodeTemplateProvider JourneyMapNodeTemplateProvider { get; init; }
        public required IMapNodeConfigProvider MapNodeConfigProvider { get; init; }
        public required IAwardTemplateProvider AwardTemplateProvider { get; init; }
        public required IMapImagesTemplateProvider MapImagesTemplateProvider { get; init; }
        public required IMapPipeTemplateProvider MapPipeTemplateProvider { get; init; }
        public required ShareButtonContainer.Config ShareButtonContainerConfig { get; init; }
        /// <summary>
        /// Read only in the controller's constructor, so a later change to the images setting does
        /// not affect an existing map.
        /// </summary>
        public required IRemoteConfig RemoteConfig { get; init; }
    }
}
