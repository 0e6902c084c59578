using static Zorvane.Scripts.Look;

public partial class TooltipTutorial
{
    static readonly Curve press = new(new(0, 0), new(0.35f, 1), new(1, 0));

    /// <summary>Builds a hint that fills its parent screen and points at that screen's elements.</summary>
    public static SceneObject Build()
    {
        var root = Box("Hint").Fill().Add(out TooltipTutorial hint).Add(out hint.animation).Get(out hint.boundsArea).With(
            Box("Pointer").Size(0, 0).WithFadeIn().Get(out hint.hand).With(
                Card("Bubble").AsColumn(around: 36).Pin(Align.Bottom, 0, 96).Get(out hint.tooltip).With(
                    Text("").Add(out hint.animation.tooltipLocalize),
                    TooltipPositioner.BuildMarginArea().Get(out hint.tooltipBody)),
                Tail().Pin(Align.Center, 0, 81),
                Hand().Add(out CanvasGroup handCanvas).Get(out hint.animation.handIcon)));
        hint.tutorialIsActiveUIState = new() { { Bool.False }, { Bool.True, hint.hand.Object } };
        var moves = hint.animation;
        (moves.hand, moves.tooltipBody, moves.tooltip, moves.boundsArea) = (hint.hand, hint.tooltip, hint.tooltipBody, hint.boundsArea);
        moves.handCanvas = handCanvas;
        moves.rotateEase = press;
        return root;
    }
}
