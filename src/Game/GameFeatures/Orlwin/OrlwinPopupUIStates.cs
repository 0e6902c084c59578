using System.Numerics;

namespace Zorvane.Scripts.Orlwin;

/// <summary>Orlwin, who tends the glasshouse, comes to the end of some games. He fills his screen and stands in a lower corner.</summary>
public sealed partial class OrlwinPopupUIStates : Component
{
    /// <summary>The result screens on which he appears, each with a pose of its own.</summary>
    public enum EndPopup { ClassicDefault, DailyChallengeLose, TargetScoreWin, TargetScoreLose, MultiGemWin, MultiGemLose }

    /// <summary>Where he stands on a result screen when the display is short.</summary>
    public readonly record struct AdjustedImagePosition(EndPopup EndGamePopup, Vector2 ImagePosition);

    /// <summary>He comes when the result is there to be seen.</summary>
    const float ComesAfter = 0.6f, ComesWithin = 0.35f;

    static readonly HashSet<EndPopup> statesToFlip =
        [EndPopup.DailyChallengeLose, EndPopup.TargetScoreWin, EndPopup.MultiGemWin, EndPopup.MultiGemLose];

    public UIState<EndPopup> endPopupStates = [];
    /// <summary>As wide as the screen: mirrored, it shows him in the other corner.</summary>
    public Rectangle flippableContainer = null!;
    public RatioUIPopupAligner popupAligner = null!;
    public List<AdjustedImagePosition> adjustedImagePositions = [];

    /// <summary>He comes up from below the screen.</summary>
    public void SetVisible(bool visible)
    {
        Object.SetActive(visible);
        if (visible)
            Tweens.MoveAnchoredY(flippableContainer, 0, ComesWithin).From(-2 * OrlwinPicture.Height).Delay(ComesAfter).Ease(Ease.OutCubic);
    }

    /// <summary>Where his corner is taken, he looks over something instead: he comes up from behind it.</summary>
    /// <param name="edge">Its upper edge. It lies before the thing itself among its siblings.</param>
    public void LookOver(SceneObject edge)
    {
        const float seen = 0.62f, size = 0.66f;
        popupAligner.Enabled = false;
        var figure = popupAligner.popup!;
        figure.Object.SetParent(edge);
        figure.Object.Pin(Align.Center);
        figure.LocalScale = new(size);
        var height = size * OrlwinPicture.Height;
        Tweens.MoveAnchoredY(figure, (seen - 0.5f) * height, ComesWithin).From(-height).Delay(ComesAfter).Ease(Ease.OutCubic);
    }

    /// <summary>Where choices leave little of his corner, he stands farther back.</summary>
    public void StandAside()
    {
        popupAligner.Enabled = false;
        (popupAligner.popup!.LocalScale, popupAligner.popup.AnchoredPosition) = (new(0.65f), new(-18, 12));
    }

    public void SetEndPopupImageState(EndPopup kind)
    {
        endPopupStates.SetState(kind);
        SetFlippedPopupImage(kind);
        AdjustImagePosition(kind);
    }

    public void SetFlippedPopupImage(EndPopup kind) => FlipContainer(statesToFlip.Contains(kind));

    public void FlipContainer(bool isFlipped) =>
        flippableContainer.LocalScale = flippableContainer.LocalScale with { X = isFlipped ? -1 : 1 };

    public void AdjustImagePosition(EndPopup kind)
    {
        popupAligner.SetMovePosition(adjustedImagePositions.Find(entry => entry.EndGamePopup == kind).ImagePosition);
        popupAligner.Enabled = false;   // it aligns whenever it is switched on
        popupAligner.Enabled = true;
    }
}
