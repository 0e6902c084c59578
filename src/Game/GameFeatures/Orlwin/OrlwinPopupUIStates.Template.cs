using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Orlwin;

public sealed partial class OrlwinPopupUIStates
{
    /// <summary>Builds the view, which must be placed behind all buttons on the screen.</summary>
    public static SceneObject Build()
    {
        var root = Box("Orlwin").Fill().Hidden().Add(out OrlwinPopupUIStates view).Add(out view.popupAligner);
        var side = Box("Side").Fill().Get(out view.flippableContainer);
        var place = Box("Place").Size(OrlwinPicture.Width, OrlwinPicture.Height).Pin(Align.BottomLeft, 24, 12);
        foreach (var kind in Enum.GetValues<EndPopup>())
        {
            var pose = OrlwinPicture.Of(kind).Fill().Hidden();
            place.With(pose);
            view.endPopupStates.Add(kind, pose);
        }

        view.popupAligner.popup = place.Rectangle;
        view.popupAligner.scaleFactor = 0.8f;
        view.popupAligner.Enabled = false;
        // On short screens, Orlwin stands further outwards in these poses.
        view.adjustedImagePositions =
        [
            new(EndPopup.TargetScoreLose, new(-36, 0)),
            new(EndPopup.MultiGemLose, new(-36, 0)),
        ];

        return root.With(side.With(place));
    }
}
