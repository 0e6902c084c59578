/*
 * Builds the popup's scene and fills the component's player, picture and closeButton fields
 * through out parameters, so the popup's other methods can use them without any lookup or null
 * check.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.Ads.VideoAds;

public sealed partial class VideoAdPopup
{
    public static SceneObject Build()
    {
        var page = Page("VideoAdPopup").Add(out VideoAdPopup popup).Add(out popup.player);
        // The popup later looks up the AspectFitter through its picture, so both must stay on this
        // object.
        var video = Box("Video").Fill().Add(out popup.picture).Add(out AspectFitter _).Add(out Button _)
            .OnClick(popup, static p => p.OnVideoClick());
        var closeButton = Box("Close").Size(96, 106).Pin(Align.TopRight, Edge, Edge).WithFadeIn()
            .Get(out popup.closeButton)
            .With(RoundButton(Icons.Close).OnClick(popup, static p => p.OnCloseButtonClick()));

        return page.With(BuildBackground(), video, closeButton);
    }

    /// <summary>Builds a dark background, which also fills the space beside the video in wide windows.</summary>
    static SceneObject BuildBackground()
    {
        var dark = Box("Dark").Fill().Add(out Image color);
        color.Color = Ink;
        color.RepeatsInMargins = true;
        color.TakesHits = false;
        return dark;
    }
}
