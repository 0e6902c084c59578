namespace Zorvane.Scripts.Screens;

// The button for sharing that the player has completed the journey.
public sealed partial class ProgressionEventMapController
{
    /// <summary>
    /// The share button. Null if sharing is disabled, and until the end of the path first comes into view.
    /// </summary>
    public ShareButtonContainer? ShareButtonContainer { get; private set; }

    /// <summary>
    /// Adds the share button to the end of the path, and shows it if the player has already reached the end.
    /// </summary>
    void TryInitializeShareButton(MapElementController element)
    {
        var sharing = config.ShareButtonContainerConfig;
        if (!element.IsBannerNode || !sharing.ShareEnabled) return;

        if (ShareButtonContainer is null)
        {
            ShareButtonContainer = Scene.Container.Instantiate(sharing.Template);
            ShareButtonContainer.Initialize(
                element.Object, sharing.ShareEvent, sharing.Position, sharing.LocalizedMessage);
        }

        var hasReachedEnd = MapViewInfoProvider.LastAnimatedLevel >= element.LevelNumber;
        if (hasReachedEnd) ShareButtonContainer.SetEnabledState(true);
    }
}
