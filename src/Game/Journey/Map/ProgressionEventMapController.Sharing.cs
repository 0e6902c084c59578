namespace Zorvane.Scripts.Screens;

// The button by which the player tells others that he has come to the end of his journey.
public sealed partial class ProgressionEventMapController
{
    /// <summary>Null until the end of the way has been in view, and where nothing is to be shared.</summary>
    public ShareButtonContainer? ShareButtonContainer { get; private set; }

    /// <summary>It stands at the end of the way, and shows when the player has got there.</summary>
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
