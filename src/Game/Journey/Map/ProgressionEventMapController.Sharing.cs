using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventMapController
{
    /// <summary>The button by which the player tells others that he has come to the end of his journey.</summary>
    /// <param name="Message">Null where nothing is to be shared.</param>
    public sealed record Sharing(ShareButtonUI Button, string? Message, Event? Event);

    /// <summary>It stands at the end of the way once that has been in view, and shows when the player has got there.</summary>
    void PlaceShareButton(MapElementController element)
    {
        if (!element.IsBannerNode) return;
        config.Sharing.Button.Object.SetParent(element.Object);
        config.Sharing.Button.Object.Pin(Align.BottomRight, Edge, MapElementController.DoorHeight - 140);
        SetShareButtonShown(!IsMapAnimationInProgress && MapViewInfoProvider.LastAnimatedLevel >= element.LevelNumber);
    }

    public void SetShareButtonShown(bool shown) => config.Sharing.Button.Initialize(shown ? config.Sharing.Message : null, config.Sharing.Event);
}
