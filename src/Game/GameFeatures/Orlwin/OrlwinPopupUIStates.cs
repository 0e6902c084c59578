using System.Numerics;

namespace Zorvane.Scripts.Orlwin;

/// <summary>
/// Shows Orlwin on some result screens, usually in a lower corner. The object itself fills the screen.
/// </summary>
public sealed partial class OrlwinPopupUIStates : Component
{
    /// <summary>Orlwin's poses, named after the results that they are for.</summary>
    public enum EndPopup
    {
        ClassicDefault,
        DailyChallengeLose,
        TargetScoreWin,
        TargetScoreLose,
        MultiGemWin,
        MultiGemLose,
    }

    /// <summary>How far Orlwin is moved from his usual position on short screens, for one pose.</summary>
    public readonly record struct AdjustedImagePosition(EndPopup EndGamePopup, Vector2 ImagePosition);

    /// <summary>
    /// The delay of Orlwin's entrance, in seconds. It gives the player time to see the result first.
    /// </summary>
    const float EnterDelay = 0.6f;
    /// <summary>The duration of Orlwin's entrance, in seconds.</summary>
    const float EnterSeconds = 0.35f;

    static readonly HashSet<EndPopup> statesToFlip =
        [EndPopup.DailyChallengeLose, EndPopup.TargetScoreWin, EndPopup.MultiGemWin, EndPopup.MultiGemLose];

    public UIState<EndPopup> endPopupStates = [];
    /// <summary>As wide as the screen, so that mirroring it moves Orlwin to the other corner.</summary>
    public Rectangle flippableContainer = null!;
    public RatioUIPopupAligner popupAligner = null!;
    public List<AdjustedImagePosition> adjustedImagePositions = [];

    /// <summary>Shows or hides Orlwin. He enters from below the screen.</summary>
    public void SetVisible(bool visible)
    {
        Object.SetActive(visible);
        if (visible) Enter(flippableContainer, fromY: -2 * OrlwinPicture.Height, toY: 0);
    }

    /// <summary>Makes Orlwin peek over another element, for screens where his corner is taken.</summary>
    /// <param name="edge">
    /// An object at the top edge of the element. It must precede the element in the tree, so that Orlwin is drawn
    /// behind the element.
    /// </param>
    public void PeekOver(SceneObject edge)
    {
        const float visiblePart = 0.62f;
        const float scale = 0.66f;

        popupAligner.Enabled = false;
        var figure = popupAligner.popup!;
        figure.Object.SetParent(edge);
        figure.Object.Pin(Align.Center);
        figure.LocalScale = new(scale);

        var height = scale * OrlwinPicture.Height;
        Enter(figure, fromY: -height, toY: (visiblePart - 0.5f) * height);
    }

    /// <summary>Makes Orlwin smaller, for screens whose buttons leave little room in his corner.</summary>
    public void MakeSmaller()
    {
        popupAligner.Enabled = false;
        popupAligner.popup!.LocalScale = new(0.65f);
        popupAligner.popup.AnchoredPosition = new(-18, 12);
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
        var adjusted = adjustedImagePositions.Find(entry => entry.EndGamePopup == kind);
        popupAligner.SetMovePosition(adjusted.ImagePosition);
        popupAligner.Enabled = false;   // enabling the aligner again applies the new position
        popupAligner.Enabled = true;
    }

    static void Enter(Rectangle figure, float fromY, float toY) =>
        Tweens.MoveAnchoredY(figure, toY, EnterSeconds).From(fromY).Delay(EnterDelay).Ease(Ease.OutCubic);
}
