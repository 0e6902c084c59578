namespace Zorvane.Scripts.Screens;

// The button with which the player can share that they have completed the journey.
public sealed partial class ProgressionEventMapController
{
    /// <summary>Null until the end of the path has been visible, and if sharing is disabled.</summary>
    public ShareButtonContainer? ShareButtonContainer { get; private set; }

    /// <summary>Adds the button to the end of the path, and shows it if the player has already arrived there.</summary>
    void TryInitializeShareButton(MapElementController element)
    {
        var sharing = config.ShareButtonContainerConfig;
        if (!element.IsBannerNode || !sharing.ShareEnabled) return;
        if (ShareButtonContainer is null)
        {
            ShareButtonContainer = Scene.Container.Instantiate(sharing.Template);
            ShareButtonContainer.Initialize(element.Object, sharing.ShareEvent, sharing.Position, sharing.LocalizedMessage);
        }
        if (!IsMapAnimationInProgress && MapViewInfoProvider.LastAnimatedLevel >= element.LevelNumber)
            ShareButtonContainer.SetEnabledState(true);
    }
}
